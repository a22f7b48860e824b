import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { Activity } from '../../context/events/pd_activities';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { leadToList } from '../../mixins/lead_to_list';
import { router } from '../../routes';
import { tooShort } from './training_duration';

/** The form is about whom it is for, and what is to happen. */
export type PDActionState = WithForms<Activity>;

const INDEX = '/pd_activities/index';

/** Records what was done for a customer, or requests what is to be done. */
export class PDAction extends StateFusion(FeatureModel<PDActionState>) {
  protected state: PDActionState = { digest: {} };
  readonly form: FormStateMachine<Activity>;

  constructor(bus: EventBus) {
    super(bus);
    this.form = new FormStateMachine({
      path: '/vantro/product_delivery_take_action.php',
      submitPath: '/vantro/product_delivery_audit_submit.php',
      context: this,
      keeps: 'forVisit',
    });
  }

  init(activity: Activity): Promise<void> {
    const { id, pcode, pskew, purpose, cust_id } = activity;
    return this.form.init({
      subject: activity,
      id,
      custId: cust_id,
      options: { id, pcode, pskew, purpose, cust_id },
      failure: () => router.back(1, INDEX),
    });
  }

  /** A training that was shorter than it has to be is submitted only once the user has confirmed it. */
  takeAction(): void {
    const question = tooShort(this.form.getState().formElements);
    if (question === undefined) this.submit();
    else this.bus.trigger(events.ui.confirm, question, 'Submit Training Activity', () => this.submit());
  }

  private submit(): void {
    const { subject } = this.form;
    if (!subject) return;
    const { id, cust_id, purpose, pcode, pskew, pversion, page } = subject;
    this.form.takeAction({
      id,
      custId: cust_id,
      type: purpose,
      data: { options: { pcode, pskew, pversion } },
      success: (saved) => {
        this.bus.trigger(events.pdActivities.flushCache);
        const opener = page === 'customer_search' ? '/customers/index' : INDEX;
        leadToList(this.bus, saved, events.pdActivities.list, opener);
      },
    });
  }
}
