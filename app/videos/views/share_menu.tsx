/*
 * Shows the share button and, while `isOpen`, the menu below it. The open state lives in the model
 * and is changed through the bus. The entry for customers opens the share dialog, the social one
 * passes a short link to the platform's sharing.
 */
import { Share2, User } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useCloseOnBack } from '../../lib/back_button';
import { getVideoId } from '../../lib/video_link';
import { useFocusBack } from '../../lib/views/focus_back';
import { MenuItem } from '../../lib/views/popup_menu';
import { shareLink } from '../../platform/sharing';
import { settings } from '../../settings';

const { toggleShareDropdown, setShareModalState } = events.videos;
/**
 * One event serves both directions, so trigger it just when the state has to change: on a closed
 * menu it would open it.
 */
const toggle = () => BUS.trigger(toggleShareDropdown);

interface Props {
  /** The video's link. */
  link: string;
  isOpen: boolean;
}

/** The ways to share a video. */
export function ShareMenu({ link, isOpen }: Props) {
  // Without an id there is no short link to build, and the social entry is left out.
  const id = getVideoId(link);
  useCloseOnBack(isOpen, toggle);
  useFocusBack(isOpen);
  const shareSocially = () => {
    toggle();
    shareLink(`https://${settings.videoShortHost}/${id}`);
  };
  return (
    <div
      class="share"
      data-intercept-global-click={isOpen ? 'true' : undefined}
      data-target-event={toggleShareDropdown}
    >
      <button type="button" class="act" aria-expanded={isOpen} onClick={toggle}>
        <Share2 />
        share
      </button>
      {isOpen && (
        <ul class="menu open">
          <MenuItem icon={User} onClick={() => BUS.trigger(setShareModalState, true)}>
            with customer
          </MenuItem>
          {id && (
            <MenuItem icon={Share2} onClick={shareSocially}>
              social
            </MenuItem>
          )}
        </ul>
      )}
    </div>
  );
}
