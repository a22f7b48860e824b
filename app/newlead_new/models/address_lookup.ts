/*
 * Turns the address events of the bus into requests to one endpoint, told apart by `purpose`, and
 * hands the results to the callback that came with the event. Both searches end in `suggest`,
 * which calls back whether or not an answer arrived, so a select is not left waiting. The lookup
 * of a pincode's details calls back only when there is an answer.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { Query } from '../../lib/query_string';
import type { OptionsCallback } from '../../lib/state_machine/types';
import { handleCollations, recordsIn } from '../../lib/values';
import { Deferrable, OnBus } from '../../mixins/deferrable';

interface Suggestions {
  readonly status?: string;
  readonly values?: readonly { readonly item: string }[];
}

/** Finds the places that there are under a pincode. Without an answer, what was typed is offered instead. */
class LeadAddressLookup extends Deferrable(OnBus, { showError: false }) {
  override readonly path = '/vantro/get_address_details.php';

  locations(pincode: string | null, text: string, callback: OptionsCallback): Promise<void> {
    // 'Clóck' goes out as 'Clck'. The unchanged `text` is passed along too, because the fallback
    // needs what was typed.
    const location = handleCollations(text);
    return this.suggest(text, { purpose: 'get_location', pincode, location }, callback);
  }

  streets(
    pincode: string | null,
    location: string | null,
    text: string,
    callback: OptionsCallback,
  ): Promise<void> {
    const street = handleCollations(text);
    const place = { pincode, location: handleCollations(location) };
    return this.suggest(text, { purpose: 'get_street', ...place, street }, callback);
  }

  async forPincode(pincode: string, callback: (address: Query) => void): Promise<void> {
    const answer = await this.get<Query>({ purpose: 'pincode_dtl', pincode });
    if (answer.ok) callback(answer.value);
  }

  private async suggest(typed: string, query: Query, callback: OptionsCallback): Promise<void> {
    const answer = await this.get<Suggestions | null>(query);
    // A search overtaken by a newer one counts as unanswered here, and offers its own text.
    const found = answer.ok ? placesIn(answer.value) : [asSent(typed)];
    callback(null, { options: found.map((place) => ({ label: place, value: place })), complete: false });
  }
}

/** Of a name in another script nothing is sent. It stands as it was typed, since an empty one says nothing. */
const asSent = (typed: string): string => (handleCollations(typed).trim() ? handleCollations(typed) : typed);

/**
 * An answer without the status 'success' gives an empty list even if it carries values. The typed
 * text is offered only when the request itself failed.
 */
const placesIn = (answer: Suggestions | null): string[] =>
  answer?.status === 'success'
    ? recordsIn<{ readonly item: string }>(answer.values).map(({ item }) => item)
    : [];

/** Answers the address fields of new leads and of customers. */
export function LeadAddressListeners(bus: EventBus): void {
  const { address } = events.new_lead;
  const lookup = new LeadAddressLookup(bus);
  // The events put the text first and the pincode second, while the lookup takes them the other
  // way round.
  bus.bind(address.searchLocation, (text, pincode, callback) => lookup.locations(pincode, text, callback));
  bus.bind(address.searchStreet, (text, pincode, location, callback) =>
    lookup.streets(pincode, location, text, callback),
  );
  bus.bind(address.forPincode, (pincode, callback) => lookup.forPincode(pincode, callback));
}
