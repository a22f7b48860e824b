import { events } from '../../context/events';
import type { DealerCustomer } from '../../context/events/dealers';
import { FeatureModel } from '../../context/feature_model';
import { isDropped, isOffline, refusalText } from '../../lib/outcome';
import { request } from '../../lib/request';
import { textOf } from '../../lib/state_machine/accepted_form';
import { pageInView } from '../../lib/state_machine/page_in_view';
import { submissionAnswer } from '../../lib/state_machine/submission_steps';
import { recordsIn } from '../../lib/values';
import type { DescribedContent } from '../../lib/views/content_dsl';
import { Deferrable, presentUser } from '../../mixins/deferrable';
import { router } from '../../routes';
import { showLists } from './dealer_customers_list';

export interface AllocationState {
  /** Who is to get the licence. */
  readonly details: DealerCustomer | null;
  /** What the server tells about it. Without that, nothing is allocated. */
  readonly allocateALRData: DescribedContent | null;
  /** That is on its way. */
  readonly loading: boolean;
  readonly isAllocating: boolean;
}

const NOBODY: AllocationState = {
  details: null,
  allocateALRData: null,
  loading: false,
  isAllocating: false,
};

/** Allocates an ALR to a customer, once the dealer has read what that means. */
export class AlrAllocation extends Deferrable(FeatureModel<AllocationState>, {
  cache: false,
  showError: true,
}) {
  protected state = NOBODY;
  override readonly path = '/vantro/dealer_meta_form.php';

  /** Asks for the text. If there is none to be had, the dealer returns to the lists. */
  async open(details: DealerCustomer): Promise<void> {
    const isPageOpen = pageInView();
    this.close();
    this.set({ details, loading: true });
    const { id, cust_id, license_type } = details;
    const answer = await this.get<unknown>({ purpose: id, cust_id, license_type });
    if (isDropped(answer)) return;
    this.set({ loading: false, allocateALRData: answer.ok ? contentOf(answer.value) : null });
    if (!answer.ok && !isOffline(answer) && isPageOpen()) router.back(1, '/dealers/index');
  }

  async allocateALR(): Promise<void> {
    const { details, allocateALRData, isAllocating } = this.state;
    if (!details || !allocateALRData || isAllocating) return;
    const isSameUser = presentUser();
    const isPageOpen = pageInView();
    this.set({ isAllocating: true });
    const { id, cust_id, license_type } = details;
    const json = { id, cust_id, license_type };
    const answer = submissionAnswer(
      await request('/vantro/dealer_meta_form_submit.php', { method: 'POST', json }),
    );
    if (!isSameUser()) return;
    this.set({ isAllocating: false });
    if (!answer.ok) return this.bus.trigger(events.ui.alert, refusalText(answer), 'Info');

    const next = () => {
      const wasLeft = this.state.details !== details || !isPageOpen();
      if (!wasLeft) this.close();
      showLists(this.bus, wasLeft);
    };
    const message = textOf(answer.value.message);
    if (message) this.bus.trigger(events.ui.alert, message, 'Success', next);
    else next();
  }

  /** Lets go of the customer. An allocation that is on its way still tells how it ended. */
  close(): void {
    this.dropAnswers();
    this.set({ details: null, allocateALRData: null, loading: false });
  }

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.dropAnswers();
    this.replace(NOBODY);
  }

  private set(changes: Partial<AllocationState>): void {
    this.replace({ ...this.state, ...changes });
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
