import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CouponPurpose } from '../../context/events/complementary_coupon';
import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import type { Saved } from '../../mixins/write';

interface Opened {
  purpose: CouponPurpose;
  /** Of the coupon to decide on. A new request has neither. */
  id: string | null;
  title: string | null;
}

export interface RequestActionState extends WithForms {
  expel: {
    /** What the form is about; null once that was submitted. */
    opened: Opened | null;
  };
}

const NOTHING_OPENED: RequestActionState = { expel: { opened: null }, digest: {} };
const NEW_REQUEST: Opened = { purpose: 'request', id: null, title: null };

/** The form in which a coupon is asked for, or decided on. */
export class RequestAction extends StateFusion(FeatureModel<RequestActionState>) {
  protected state = NOTHING_OPENED;
  readonly actionable = new FormStateMachine({
    context: this,
    path: '/vantro/complementary_coupon_meta_form.php',
    submitPath: '/vantro/complementary_coupon_submit.php',
    noCache: true,
  });

  constructor(
    bus: EventBus,
    private readonly onDecided: (id: string) => void,
  ) {
    super(bus);
  }

  /** Opens the form, the one that was opened last if nothing else is said. */
  async init(opened: Opened = this.state.expel.opened ?? NEW_REQUEST): Promise<void> {
    this.keep(opened);
    const { purpose, id } = opened;
    await this.actionable.init({ id, type: purpose, options: { id }, reopen: () => this.init(opened) });
  }

  async takeAction(): Promise<void> {
    const { opened } = this.state.expel;
    if (!opened) return;
    const { purpose, id } = opened;
    await this.actionable.takeAction({
      type: purpose,
      id,
      success: (saved) => this.onSuccess(opened, saved),
    });
  }

  private onSuccess(submitted: Opened, { wasLeft }: Saved): void {
    if (this.state.expel.opened === submitted) this.keep(null);
    if (submitted.id) this.onDecided(submitted.id);
    // Whoever has gone on meanwhile may be looking at the list.
    if (wasLeft) this.bus.trigger(events.complementary_coupon.list);
    else this.bus.trigger(events.ui.route, '/complementary_coupon/index', true);
  }

  private keep(opened: Opened | null): void {
    this.update(({ expel }) => {
      expel.opened = opened;
    });
  }
}
