import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import type { QuotationMode } from '../../context/events/quotations';
import { FeatureModel } from '../../context/feature_model';
import { returnPath } from '../../lib/customers/return_path';
import { OrderForm } from '../../lib/forms/quotations/order_form';
import { OFFLINE } from '../../lib/outcome';
import type { FormOptions } from '../../lib/state_machine/form_options';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import type { Saved } from '../../mixins/write';
import { router } from '../../routes';
import type { QuotationList } from './quotation_list';
import { QuotationRules } from './quotation_rules';

/** What the form is about. */
interface QuotationInHand {
  /** The quotation, or the customer for whom a new one is made. */
  readonly data: CustomerSummary;
  readonly actionType: QuotationMode;
}

export type QuotationActionState = WithForms<QuotationInHand>;

/** What the server is told of a mode. In any other one, a new quotation is made. */
const MODES: Readonly<Partial<Record<QuotationMode, { actionType: string; purpose?: string }>>> = {
  edit: { actionType: 'edit' },
  approval: { actionType: 'edit', purpose: 'approval' },
  cancelled: { actionType: 'cancelled' },
  convert_to_order: { actionType: 'convert_to_order' },
};

const INDEX = '/quotations/index';

const MAYBE_LISTED =
  'The app was closed before it knew whether your quotation was saved. If it is not in this list, make it for the customer once more: what you had put in is still there.';

/** Opens the form in which a quotation is made, changed, decided on or turned into an order. */
export class QuotationAction extends StateFusion(FeatureModel<QuotationActionState>) {
  protected state: QuotationActionState = { digest: {} };
  readonly form: OrderForm<QuotationInHand>;

  constructor(
    bus: EventBus,
    paths: Pick<FormOptions, 'path' | 'submitPath'>,
    private readonly list: QuotationList,
  ) {
    super(bus);
    this.form = new OrderForm({
      ...paths,
      context: this,
      keeps: 'untilLeft',
      rules: (form) => new QuotationRules(form),
    });
  }

  async init(record: CustomerSummary, mode: QuotationMode): Promise<void> {
    if (mode !== 'cancelled') this.list.resetCancelled();
    await this.form.init({
      subject: { data: record, actionType: mode },
      ...this.recordOf(record, mode),
      isOnServer: mode in MODES,
      failure: () => router.back(1, INDEX),
    });
    const { error } = this.form.getState();
    // Somebody else may have decided on it.
    if (mode === 'approval' && error && error !== OFFLINE) this.bus.trigger(events.approvals.flushCache);
  }

  /**
   * Opens the form of a page that the user comes back to. Of a new quotation that was on its way when the app was closed,
   * only the list can tell whether it has arrived.
   */
  async resume(record: CustomerSummary, mode: QuotationMode): Promise<void> {
    if (mode in MODES || !this.form.wasSending(this.recordOf(record, mode))) return this.init(record, mode);
    this.bus.trigger(events.ui.route, INDEX, true);
    this.bus.trigger(events.ui.alert, MAYBE_LISTED);
  }

  async takeAction(custId: string): Promise<void> {
    const { subject } = this.form;
    if (!subject) return;
    const { data: record, actionType: mode } = subject;
    await this.form.takeAction({
      custId,
      type: MODES[mode]?.purpose,
      data: subjectOf(record, mode),
      success: (saved) => {
        if (mode === 'convert_to_order') this.list.dropRow(record);
        if (mode === 'approval') this.bus.trigger(events.approvals.decided, record);
        this.onActionTakenSuccess(record, saved);
      },
      failure: ({ status }) => {
        // Somebody else may have decided on it.
        if (mode === 'approval' && status > 0) this.bus.trigger(events.approvals.flushCache);
      },
    });
  }

  /** A new quotation has no number yet by which it could be told from the customer's others. */
  private recordOf(record: CustomerSummary, mode: QuotationMode) {
    const id = mode in MODES ? undefined : null;
    return { id, custId: record.cust_id, type: MODES[mode]?.purpose, options: subjectOf(record, mode) };
  }

  private onActionTakenSuccess(record: CustomerSummary, { wasLeft }: Saved): void {
    this.bus.trigger(events.quotations.flushCache);
    const { goBack, replay } = returnPath(this.bus, record, INDEX);
    // Whoever has gone on meanwhile may be looking at the list.
    if (wasLeft) this.bus.trigger(events.quotations.list);
    else goBack();
    replay();
  }
}

/** The quotation that the server is asked for or sent. A new one has no number yet. */
function subjectOf({ id }: CustomerSummary, mode: QuotationMode) {
  const known = MODES[mode];
  return known ? { quotation_no: id, action_type: known.actionType } : {};
}
