import type { EventBus } from '../../context/bus';
import { FeatureModel } from '../../context/feature_model';
import { type Id, includesId } from '../../lib/forms/choices';
import { Outgoing } from '../../mixins/outgoing';
import { write } from '../../mixins/write';
import type { Video } from './video';

export interface VideoSharingState {
  /** The menu of the ways to share is open. */
  readonly shareDropdownActive: boolean;
  /** The dialog that asks for a customer is open. */
  readonly shareModalState: boolean;
  /** It stays chosen for the videos that are shared next. */
  readonly chosenCustomer: { readonly id: string; readonly name: string } | null;
  /** What is being shared: which videos, and with whom. */
  readonly loading: readonly unknown[];
}

const CLOSED = { shareDropdownActive: false, shareModalState: false };

const shareOf = (video: Id | null, { chosenCustomer }: VideoSharingState) => `${video} ${chosenCustomer?.id}`;

/** Whether the video is on its way to the chosen customer. */
export const isBeingShared = (video: Id | null, sharing: VideoSharingState): boolean =>
  includesId(sharing.loading, shareOf(video, sharing));

/** Shares the open video with customers. */
export class VideoSharing extends FeatureModel<VideoSharingState> {
  protected state: VideoSharingState = { ...CLOSED, chosenCustomer: null, loading: [] };
  private readonly outgoing = new Outgoing((loading) => this.set({ loading }));

  constructor(
    bus: EventBus,
    private readonly video: Video,
  ) {
    super(bus);
  }

  toggleShare(): void {
    this.set({ shareDropdownActive: !this.state.shareDropdownActive });
  }

  /** The dialog takes the place of the menu that led to it, and gives it back. */
  setShareModalState(shareModalState: boolean): void {
    this.toggleShare();
    this.set({ shareModalState });
  }

  setCustomer(id: string | null, name = ''): void {
    this.set({ chosenCustomer: id ? { id, name } : null });
  }

  async shareWithCustomer(): Promise<void> {
    const { chosenCustomer: customer } = this.state;
    const { model } = this.video.getState();
    if (!customer || !model) return;
    const share = this.outgoing.record(() => shareOf(this.video.getState().id, this.state));
    await write(this.bus, '/vantro/share_video.php', {
      about: share,
      form: new URLSearchParams({ cust_id: customer.id, video_id: String(model.video_id) }),
      busy: (isBusy) => share.isInHand() && this.set({ shareModalState: isBusy }),
      undone: 'Something went wrong',
    });
  }

  /** Another video is opened. */
  close(): void {
    this.set({ ...CLOSED });
  }
}
