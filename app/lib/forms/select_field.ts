import { isOffline } from '../outcome';
import { type Query, queryString } from '../query_string';
import { request } from '../request';
import { receivedOptions } from '../state_machine/received_options';
import type { FieldDefinition, SelectOption } from '../state_machine/types';
import { FormField } from './form_field';
import type { Validator } from './validators';

/** The field in which a lead's source can be typed in when its options can't be reached. */
const LEAD_SOURCE = 'lead_source_dtl';

/** A field whose options the server supplies. */
export class SelectField extends FormField {
  /** The newest question; an answer to any other is late. */
  private asked: { readonly question: string } | undefined;

  constructor(
    initialValue: unknown,
    validators: readonly Validator[],
    meta: Readonly<FieldDefinition>,
    private readonly changed: () => void = () => {},
  ) {
    super(initialValue, validators, meta);
    this.change({ loading: false });
  }

  /** Loads the options for the query, unless they are there or on their way already. */
  async asyncParams(query?: Query): Promise<void> {
    const url = this.meta?.url;
    if (!url || !query) return;
    const question = queryString(query);
    if (this.asked?.question === question) return;
    const asked = { question };
    this.asked = asked;
    this.report({ loading: true });

    const headers = { 'content-type': 'application/json' };
    const answer = await request<unknown>(url, { query, headers });
    if (this.asked !== asked) return;
    if (answer.ok) return this.offer(receivedOptions(answer.value));

    this.asked = undefined;
    const typed = query[LEAD_SOURCE];
    if (this.meta?.id === LEAD_SOURCE && typeof typed === 'string' && isOffline(answer)) {
      this.offer([{ label: typed, value: typed }]);
    } else {
      // What an older text has found must not be taken for what the newer one would find.
      this.report({ loading: false, ...(this.meta?.load_onchange ? { options: [] } : {}) });
    }
  }

  private offer(options: SelectOption[]): void {
    const { select_all: selectsAll, dirty: isUsers } = this.meta ?? {};
    // What the user has taken out stays out.
    this.report({ loading: false, options, ...(selectsAll && !isUsers ? { value: options } : {}) });
  }

  private report(changes: Parameters<FormField['change']>[0]): void {
    this.change(changes);
    this.changed();
  }
}
