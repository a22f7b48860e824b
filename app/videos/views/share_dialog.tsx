/*
 * Shows the dialog that `sharing` describes and turns what the user does into bus events. It keeps
 * no state of its own, so it stays open after Share until the model closes it. Share is disabled
 * without a customer, and while this same video is being shared.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useCloseOnBack } from '../../lib/back_button';
import type { Id } from '../../lib/forms/choices';
import { Modal } from '../../lib/views/modal';
import { isBeingShared, type VideoSharingState } from '../models/video_sharing';
import { ShareCustomerSelect } from './share_customer_select';

const { toggleShareDropdown, setShareModalState, setCustomer, shareWithCustomer } = events.videos;
const close = () => BUS.trigger(setShareModalState, false);

interface Props {
  video: Id;
  sharing: VideoSharingState;
}

/** Asks for the customer to share the video with. The close button leads to the menu again, going back past it. */
export function ShareDialog({ video, sharing }: Props) {
  useCloseOnBack(sharing.shareModalState, () => {
    // Opening the dialog has closed the menu, so the toggle that follows opens it again.
    close();
    BUS.trigger(toggleShareDropdown);
  });
  return (
    <Modal
      active={sharing.shareModalState}
      title="Share with"
      okLabel="Share"
      okDisabled={!sharing.chosenCustomer || isBeingShared(video, sharing)}
      onDone={() => BUS.trigger(shareWithCustomer)}
      onClose={close}
    >
      <ShareCustomerSelect
        value={sharing.chosenCustomer}
        onChange={(id, name) => BUS.trigger(setCustomer, id, name)}
      />
    </Modal>
  );
}
