/*
 * Runs one form for both requests and decisions, told apart by the subject's purpose. Opening it
 * stores the subject, and submitting sends the form under that subject's purpose and id. On
 * success the decided coupon is first dropped from the list through a callback, then the saved
 * answer is passed on to lead to the list.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CouponPurpose } from '../../context/events/complementary_coupon';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { leadToList } from '../../mixins/lead_to_list';
import type { Saved } from '../../mixins/write';

/** What the form is about. */
interface Subject {
  readonly purpose: CouponPurpose;
  /** Of the coupon to decide on. A new request has neither. */
  readonly id: string | null;
  /**
   * When opened from a row, this is the coupon's own purpose text, not request or approval.
   */
  readonly title: string | null;
}

export type RequestActionState = WithForms<Subject>;

/** The form in which a coupon is asked for, or decided on. */
export class RequestAction extends StateFusion(FeatureModel<RequestActionState>) {
  protected state: RequestActionState = { digest: {} };
  readonly actionable = new FormStateMachine<Subject>({
    context: this,
    path: '/vantro/complementary_coupon_meta_form.php',
    submitPath: '/vantro/complementary_coupon_submit.php',
    keeps: 'forVisit',
  });

  constructor(
    bus: EventBus,
    private readonly onDecided: (id: string) => void,
  ) {
    super(bus);
  }

  init(subject: Subject): Promise<void> {
    const { purpose, id } = subject;
    return this.actionable.init({ subject, id, type: purpose, options: { id } });
  }

  async takeAction(): Promise<void> {
    const { subject } = this.actionable;
    if (!subject) return;
    // Taken before the wait: another coupon may be open when the answer comes, and the row to drop
    // is still this one.
    const { purpose, id } = subject;
    await this.actionable.takeAction({ type: purpose, id, success: (saved) => this.onSuccess(id, saved) });
  }

  private onSuccess(id: string | null, saved: Saved): void {
    // A new request has no id, and so no row to drop.
    if (id) this.onDecided(id);
    leadToList(this.bus, saved, events.complementary_coupon.list, '/complementary_coupon/index');
  }
}
