import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Modal } from '../../lib/views/modal';
import type { VideoSharingState } from '../models/video_sharing';
import { ShareCustomerSelect } from './share_customer_select';

const { setShareModalState, setCustomer, shareWithCustomer } = events.videos;

/** Asks for the customer to share the video with. */
export const ShareDialog = ({ sharing }: { sharing: VideoSharingState }) => (
  <Modal
    active={sharing.shareModalState}
    title="Share with"
    okLabel="Share"
    okDisabled={!sharing.chosenCustomer || sharing.loading}
    onDone={() => BUS.trigger(shareWithCustomer)}
    onClose={() => BUS.trigger(setShareModalState, false)}
  >
    <ShareCustomerSelect
      value={sharing.chosenCustomer}
      onChange={(id, name) => BUS.trigger(setCustomer, id, name)}
    />
  </Modal>
);
