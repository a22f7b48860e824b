import { FeatureModel } from '../../context/feature_model';
import type { Id } from '../../lib/forms/choices';
import { write } from '../../mixins/write';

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
    const isOpen = () => opening === this.opening;
    await write(this.bus, '/vantro/share_video.php', {
      form: new URLSearchParams({ cust_id: customer.id, video_id: String(videoId) }),
      busy: (loading) => isOpen() && this.replace({ ...this.state, loading, shareModalState: loading }),
      undone: 'Something went wrong',
    });
  }

  /** Another video is opened. */
  close(): void {
    this.opening = {};
    this.replace({ ...this.state, ...CLOSED });
  }
}
