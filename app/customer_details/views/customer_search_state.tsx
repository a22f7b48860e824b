import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { OptionsCallback } from '../../lib/state_machine/types';
import { LookupSelect } from '../../lib/state_machine/views/lookup_select';
import { fieldText } from '../../lib/state_machine/views/typed_input';
import { handleCollations } from '../../lib/values';

interface Props {
  filter: string;
  value: unknown;
}

/** The states of all countries are too many to keep, so the server finds them by what is typed. */
export const StateFilter = memo(({ filter, value }: Props) => (
  <LookupSelect
    label="State"
    value={fieldText(value)}
    lookUp={lookUpStates}
    onChoose={(state) => BUS.trigger(events.customers.with_search_filter_options, filter, state)}
  />
));

function lookUpStates(typed: string, answer: OptionsCallback): void {
  const text = handleCollations(typed);
  if (text) BUS.trigger(events.customers.getStateNames, text, answer);
  else answer(null, { options: [], complete: true });
}
