import type { EventBus } from '../../context/bus';
import type { DealerCustomer } from '../../context/events/dealers';
import { FeatureModel } from '../../context/feature_model';
import { isDropped, isOffline } from '../../lib/outcome';
import { noteDone } from '../../lib/state_machine/done_forms';
import { recordsIn } from '../../lib/values';
import type { DescribedContent } from '../../lib/views/content_dsl';
import { Deferrable } from '../../mixins/deferrable';
import { Outgoing } from '../../mixins/outgoing';
import { pageInView } from '../../mixins/page_in_view';
import { textOf, write } from '../../mixins/write';
import { router } from '../../routes';
import { showLists } from './dealer_customers_list';

export interface AllocationState {
  /** Who is to get the licence. */
  readonly details: DealerCustomer | null;
  /** What the server tells about it. Without that, nothing is allocated. */
  readonly allocateALRData: DescribedContent | null;
  /** That is on its way. */
  readonly loading: boolean;
  /** Those that are on their way, each as `allocationFor` a customer. */
  readonly allocating: readonly unknown[];
}

const NOBODY: AllocationState = {
  details: null,
  allocateALRData: null,
  loading: false,
  allocating: [],
};

/** Tells the allocation for a customer from all others. */
export const allocationFor = (customer: DealerCustomer | null): string =>
  customer ? `ALR ${customer.id} ${customer.cust_id}` : '';

/** Allocates an ALR to a customer, once the dealer has read what that means. */
export class AlrAllocation extends Deferrable(FeatureModel<AllocationState>) {
  protected state = NOBODY;
  override readonly path = '/vantro/dealer_meta_form.php';
  private readonly outgoing = new Outgoing((allocating) => this.set({ allocating }));

  constructor(
    bus: EventBus,
    private readonly onAllocated: (customer: DealerCustomer) => void,
  ) {
    super(bus);
  }

  /** Asks for the text. If there is none to be had, the dealer returns to the lists. */
  async open(details: DealerCustomer): Promise<void> {
    const isPageOpen = pageInView();
    this.close();
    this.set({ details, loading: true });
    noteDone(allocationFor(details), false);
    const { id, cust_id, license_type } = details;
    const answer = await this.get<unknown>({ purpose: id, cust_id, license_type });
    if (isDropped(answer)) return;
    this.set({ loading: false, allocateALRData: answer.ok ? contentOf(answer.value) : null });
    if (!answer.ok && !isOffline(answer) && isPageOpen()) router.back(1, '/dealers/index');
  }

  async allocateALR(): Promise<void> {
    const { details, allocateALRData } = this.state;
    if (!details || !allocateALRData) return;
    const { id, cust_id, cust_name, license_type } = details;
    const allocation = this.outgoing.record(() => allocationFor(this.state.details), cust_name || cust_id);
    const saved = await write(this.bus, '/vantro/dealer_meta_form_submit.php', {
      about: allocation,
      json: { id, cust_id, license_type },
      titles: { done: 'Success' },
    });
    if (!saved.ok) return;
    noteDone(allocationFor(details), true);
    this.onAllocated(details);
    if (allocation.isInHand()) this.close();
    showLists(this.bus, saved.value);
  }

  /** Lets go of the customer. An allocation that is on its way still tells how it ended. */
  close(): void {
    this.dropAnswers();
    this.set({ details: null, allocateALRData: null, loading: false });
  }
}

/** The text as it can be shown, whatever the server has left out of it. */
function contentOf(answer: unknown): DescribedContent | null {
  const [text] = recordsIn<{ content?: unknown; btn_label?: unknown }>([answer]);
  if (!text || Array.isArray(text)) return null;
  const groups = recordsIn<{ title: string; desc: unknown }>(text.content);
  const { btn_label } = text;
  return {
    content: groups.map(({ title, desc }) => ({ title, desc: recordsIn(desc) })),
    btn_label: textOf(btn_label) || 'Proceed',
  };
}
