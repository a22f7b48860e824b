/*
 * Shows the fields of one profile tab and asks for the form when there is none yet. What was
 * loaded arrives through the profile prop, and the fields report to the referralPartner events. A
 * failed load puts a note above the fields, whose retry triggers the same event as the first
 * opening.
 */
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import { fieldsOn } from '../../lib/state_machine/missing';
import { Container } from '../../lib/state_machine/views/container';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import type { MasterLists } from '../../master/master_lists';
import type { ProfileState } from '../models/profile_action';
import { ProfileTabs, tabToShow } from './profile_tabs';

interface Props {
  profile: ProfileState;
  masterStore: MasterLists;
}

const open = () => BUS.trigger(events.referralPartner.initTakeAction);

/** The profile while it is filled in, and until it has been loaded. */
export function ProfileForm({ profile: { actionable, edit_dsl, tab }, masterStore }: Props) {
  // Looked at only when the view is opened: a form that is already there is kept, and a failed
  // load isn't repeated without the user.
  useEffect(() => {
    if (edit_dsl === null) open();
  }, []);
  // Before the first load actionable may be unset, and the defaults then give no fields and no
  // loader. Later the loader tells saving from loading by whether there are fields.
  const { formElements = [], validations, local, loading = false, failed } = actionable ?? {};
  // The tab is also the key of the scrolled part, so another tab starts with a new element and at
  // its top.
  const active = tabToShow('form', tab);
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <ProfileTabs active={active} form={actionable} />
        <div key={active} class="infinite-scroll cards">
          {failed && <RetryNote message={NOT_OPENED} retry={open} />}
          <Container
            formElements={actionable && fieldsOn(active, actionable).fields}
            validations={validations}
            localMaster={local}
            masterStore={masterStore}
            eventRoot={events.referralPartner}
          />
        </div>
      </main>
      {loading && <Loader saving={formElements.length > 0} />}
    </>
  );
}
