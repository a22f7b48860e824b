import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Id } from '../../lib/forms/choices';
import { Modal } from '../../lib/views/modal';
import { isBeingShared, type VideoSharingState } from '../models/video_sharing';
import { ShareCustomerSelect } from './share_customer_select';

const { setShareModalState, setCustomer, shareWithCustomer } = events.videos;

interface Props {
  video: Id;
  sharing: VideoSharingState;
}

/** Asks for the customer to share the video with. */
export const ShareDialog = ({ video, sharing }: Props) => (
  <Modal
    active={sharing.shareModalState}
    title="Share with"
    okLabel="Share"
    okDisabled={!sharing.chosenCustomer || isBeingShared(video, sharing)}
    onDone={() => BUS.trigger(shareWithCustomer)}
    onClose={() => BUS.trigger(setShareModalState, false)}
  >
    <ShareCustomerSelect
      value={sharing.chosenCustomer}
      onChange={(id, name) => BUS.trigger(setCustomer, id, name)}
    />
  </Modal>
);
