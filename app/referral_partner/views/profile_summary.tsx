/*
 * Shows the summary cards of one tab, with editing left to the event that opens the form. The tabs
 * get no form here, so they mark nothing as missing.
 */
import { SummaryCards } from '../../lib/profile/summary_cards';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import type { ProfileState } from '../models/profile_action';
import { editProfile } from './profile_edit_header';
import { ProfileTabs, tabToShow } from './profile_tabs';

/** The profile to be read. */
export function PartnerProfileSummary({ profile: { actionable, tab } }: { profile: ProfileState }) {
  // Null gives the tab last shown on this screen, which is remembered apart from the form's.
  const active = tabToShow('summary', tab);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <ProfileTabs active={active} />
      <div key={active} class="infinite-scroll cards">
        <SummaryCards summary={actionable?.formSummary} tab={active} edit={editProfile} />
      </div>
    </main>
  );
}
