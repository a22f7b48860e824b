/*
 * Draws specimens of views that lie over the screen: a details sheet, a modal and an audio player.
 * An Opener draws the sheets and the modal and hands down a close function, which they get as
 * their close handler, so the open state lives in the Opener and not in the view. The player
 * follows the hash of the page's address instead, through a listener that copies it into state.
 */
import { FileText, Headset, MapPin, Pencil, Wallet, Zap } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { AudioPlayer } from '../lib/views/audio_player';
import { type CustomerContact, CustomerContactMoreDetails } from '../lib/views/customer_contact_more_details';
import { Modal } from '../lib/views/modal';
import { MoreDetails } from '../lib/views/more_details';
import { TakeAction } from '../lib/views/take_action';
import { Opener } from './screen';

/**
 * Also used by the contacts sheet specimens. The gallery index keeps only exports that are
 * functions, so this array doesn't show up as a specimen.
 */
export const contacts: CustomerContact[] = [
  {
    label: 'Primary',
    contact_name: 'Basavaraj Patil',
    contact_group: 'Owner',
    value: '55501 20441',
    type: ['telno', 'sms'],
  },
  { label: 'Shop', contact_group: 'Counter', value: '55504 71836', type: ['telno'] },
  {
    label: 'Email',
    contact_name: 'Sunita Kulkarni',
    contact_group: 'Accountant',
    value: 'accounts@kadambaspares.example',
    type: ['email'],
  },
];

const nothing = () => {};
const actions = [
  { icon: TakeAction, text: 'Take action', action: nothing },
  { icon: Zap, text: 'Adhoc Action', action: nothing },
  { icon: Wallet, text: 'Accounts', action: nothing },
  { icon: Pencil, text: 'Edit', action: nothing },
  { icon: MapPin, text: 'Locate', action: nothing },
  { icon: FileText, text: 'Quotation', action: nothing },
  { icon: Headset, text: 'Support', action: nothing },
];

/**
 * The count takes actions from the front of the list: 1 leaves only "Take action", 7 gives the
 * whole list, and 0 gives an empty one, as used while loading.
 */
const Sheet = ({ count, loading }: { count: number; loading?: boolean }) => (
  <Opener>
    {(close) => (
      <MoreDetails
        title="kadamba auto spares"
        actions={actions.slice(0, count)}
        closeHandler={close}
        loading={loading}
      >
        <p>Owner wants to see stock by rack before deciding.</p>
        <h3 class="caption">Contacts</h3>
        <CustomerContactMoreDetails customerContacts={contacts} custId="C-204417" />
      </MoreDetails>
    )}
  </Opener>
);

export const MoreDetailsWithMenu = () => <Sheet count={7} />;
export const MoreDetailsWithOneAction = () => <Sheet count={1} />;
export const MoreDetailsLoading = () => <Sheet count={0} loading />;

export const ModalWithChoice = () => {
  // Held outside the Opener, so a typed name is still there when the modal is closed and opened
  // again. While it is empty, okDisabled is true.
  const [customer, setCustomer] = useState('');
  return (
    <Opener>
      {(close) => (
        <Modal
          active
          title="Share with"
          okLabel="Share"
          okDisabled={!customer}
          onClose={close}
          onDone={close}
        >
          <p>The customer gets the video link by SMS.</p>
          <label class="box">
            <span class="field-label">Customer</span>
            <input
              class="input"
              value={customer}
              onInput={(event) => setCustomer(event.currentTarget.value)}
            />
          </label>
        </Modal>
      )}
    </Opener>
  );
};

/** The page's address says whether it shows, as in the app. */
export const AudioPlayerOpen = () => {
  // Starts from the current hash, so a page loaded with #playback counts as open at once.
  const [address, setAddress] = useState(location.hash);
  useEffect(() => {
    // Setting a hash doesn't render anything by itself. The same function has to be passed on
    // removal, or the listener would outlive the component.
    const follow = () => setAddress(location.hash);
    window.addEventListener('hashchange', follow);
    return () => window.removeEventListener('hashchange', follow);
  }, []);
  // The link only changes the address. The hashchange event then updates the state, and subAction
  // becomes "playback"; with another hash it is undefined.
  return (
    <div class="specimen-open">
      <a class="button" href="#playback">
        Play
      </a>
      <AudioPlayer
        clip={`${location.origin}/icon.svg`}
        routingOpts={{ subAction: address === '#playback' ? 'playback' : undefined }}
      />
    </div>
  );
};
