import { events } from '../../context/events';
import { Deferrable } from '../../mixins/deferrable';
import { isEmpty } from '../util';
import { EditableForm } from './editable_form';
import { loadFailure, NOT_OPENED } from './failure_messages';
import { forgetWithUser } from './forget_with_user';
import type { FormOptions, InitOptions } from './form_options';
import { receivedForm } from './received_form';

/** Takes a form's definition from the server. All forms share one cache of definitions. */
export abstract class LoadableForm extends Deferrable(EditableForm) {
  override readonly path = this.options.path;
  private identity: string | undefined;
  /** The newest load; the answer to any other is late. */
  private load: symbol | undefined;

  constructor(options: FormOptions) {
    super(options);
    forgetWithUser(this.bus, this);
  }

  protected get isBusy(): boolean {
    return this.load !== undefined;
  }

  /** Loads the definition, unless the form is already half filled in for the same record. */
  async init(init: InitOptions = {}): Promise<void> {
    const { id = null, type, custId = null, mode, options, failure, data } = init;
    const { noCache = false } = this.options;
    const identity = `${type ?? ''}${id}`;
    if (!noCache && identity === this.identity && this.fields.length > 0) return;

    const load = Symbol(identity);
    this.clear();
    this.identity = identity;
    this.custId = custId;
    this.mode = mode;
    if (data && !isEmpty(data)) return this.compile(data);

    this.load = load;
    this.publish();
    const purpose = options?.purpose ?? type ?? this.options.purpose;
    const query = { ...options, purpose, ...(custId === null ? {} : { cust_id: custId }) };
    const answer = await this.indexAt<unknown>(this.path, query, { cache: !noCache });
    if (this.load !== load) return;

    this.load = undefined;
    const definition = answer.ok && receivedForm(answer.value);
    if (definition) return this.compile(definition);
    // The next try must not find the same answer in the cache.
    if (answer.ok) this._flushCache();
    this.failed = true;
    this.publish();
    const message = answer.ok ? NOT_OPENED : loadFailure(answer);
    if (message) this.bus.trigger(events.ui.alert, message, 'Info', failure);
    else failure?.();
  }

  /** Makes the form as new. A submission that is on its way still tells how it ended. */
  reset(): void {
    if (!this.wasShown) return;
    this.clear();
    this.publish();
  }

  /** Leaves nothing of one user's form to the next. */
  forget(): void {
    this.dropAnswers();
    this.reset();
  }

  private clear(): void {
    this.form = undefined;
    this.definition = undefined;
    this.load = undefined;
    this.failed = false;
  }
}
