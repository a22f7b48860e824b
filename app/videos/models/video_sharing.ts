import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import type { Id } from '../../lib/forms/choices';
import { errorText, UPDATE_REQUIRED } from '../../lib/outcome';
import { request } from '../../lib/request';
import { textOf } from '../../lib/state_machine/accepted_form';
import { presentUser } from '../../mixins/deferrable';

export interface VideoSharingState {
  /** The menu of the ways to share is open. */
  readonly shareDropdownActive: boolean;
  /** The dialog that asks for a customer is open. */
  readonly shareModalState: boolean;
  /** It stays chosen for the videos that are shared next. */
  readonly chosenCustomer: { readonly id: string; readonly name: string } | null;
  /** The video is being shared. */
  readonly loading: boolean;
}

const CLOSED = { shareDropdownActive: false, shareModalState: false, loading: false };

/** Shares the open video with customers. */
export class VideoSharing extends FeatureModel<VideoSharingState> {
  protected state: VideoSharingState = { ...CLOSED, chosenCustomer: null };
  /** Another one with each opened video, whose menu and dialog no earlier answer closes. */
  private opening = {};

  toggleShare(): void {
    this.replace({ ...this.state, shareDropdownActive: !this.state.shareDropdownActive });
  }

  /** The dialog takes the place of the menu that led to it, and gives it back. */
  setShareModalState(shareModalState: boolean): void {
    this.toggleShare();
    this.replace({ ...this.state, shareModalState });
  }

  setCustomer(id: string | null, name = ''): void {
    this.replace({ ...this.state, chosenCustomer: id ? { id, name } : null });
  }

  async shareWithCustomer(videoId: Id | undefined): Promise<void> {
    const { chosenCustomer: customer, loading } = this.state;
    if (!customer || loading || videoId === undefined) return;
    const { opening } = this;
    const isSameUser = presentUser();
    this.replace({ ...this.state, loading: true });
    const form = new URLSearchParams({ cust_id: customer.id, video_id: String(videoId) });
    const answer = await request<{ message?: unknown } | null>('/vantro/share_video.php', {
      method: 'POST',
      form,
    });
    if (!isSameUser()) return;
    if (answer.ok) this.bus.trigger(events.ui.alert, textOf(answer.value?.message) ?? '', 'Info');
    else if (answer.status !== UPDATE_REQUIRED) {
      this.bus.trigger(events.ui.alert, errorText(answer) || 'Something went wrong', 'Info');
    }
    if (opening === this.opening) this.replace({ ...this.state, loading: false, shareModalState: false });
  }

  /** Another video is opened. */
  close(): void {
    this.opening = {};
    this.replace({ ...this.state, ...CLOSED });
  }

  /** Leaves nothing of one user to the next. */
  reset(): void {
    this.close();
    this.setCustomer(null);
  }
}
