/*
 * Chooses what the HR section draws from the action in the options. Pages drawn here are appended
 * to the components passed in, and carry keys because they are siblings in an array. Bookings,
 * personal details and placements are left to renderers of their own.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { renderBookingsPage } from './bookings/glue';
import { renderPersonalDetails } from './personal_details/glue';
import { renderPlacements } from './placements/glue';
import { HolidaysPage } from './views/holidays_page';
import { HRCards } from './views/hub_cards';
import { Policies } from './views/policies';
import { PolicySubMenus } from './views/policy_sub_menus';
import { TeamPage, TeamPageHeader } from './views/team_page';

export const HRView: PageFunction<'hr'> = (components, props) => {
  // This is read before the action is known, so the hub state must exist even for pages that don't
  // use it.
  const { team, searchTerm, holidays, policies, selectedPolicy } = props.hr.hub;
  switch (props.options.action) {
    case 'index':
      // The components go into withSidebar here, so they aren't spread a second time.
      return [...withSidebar(components, props, { title: 'HR' }), <HRCards key="hr" />];
    case 'team':
      return [
        ...components,
        <TeamPageHeader key="team-bar" searchTerm={searchTerm} />,
        <TeamPage key="team" team={team} />,
      ];
    case 'holidays':
      return [
        ...components,
        <HolidaysPage key="holidays" holidays={holidays} masterStore={props.masterStore} />,
      ];
    case 'policies':
      return [
        ...components,
        props.options.subAction === 'sub_menus' ? (
          <PolicySubMenus key="policy" selected={selectedPolicy} policies={policies} />
        ) : (
          <Policies key="policies" policies={policies} />
        ),
      ];
    // These renderers receive the components too, and their result is returned unchanged, so
    // nothing is added around it here.
    case 'bookings':
      return renderBookingsPage(components, props);
    case 'personal_details':
      return renderPersonalDetails(components, props);
    case 'placements':
      return renderPlacements(components, props);
    // An unknown action adds no page and leaves the components as they came.
    default:
      return components;
  }
};
