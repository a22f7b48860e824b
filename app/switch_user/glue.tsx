/*
 * Puts the sidebar, the bar with the way back and the search for an employee together into one
 * page. Who is acted as and whether a switch is under way come from the login state, the employees
 * found from the impersonations state.
 */
import type { ComponentChild } from 'preact';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { LoginState } from '../login/models/login_state';
import type { ImpersonationsState } from './models/impersonations';
import { SignOut } from './views/sign_out';
import { SwitchUser } from './views/switch_user';

type Props = SidebarSource & { authInfo: LoginState; impersonations: ImpersonationsState };

export const SwitchUserView = (components: ComponentChild[], props: Props): ComponentChild[] => [
  ...withSidebar(components, props, {
    actionlet: <SignOut impersonatedUser={props.authInfo.impersonatedUser} />,
  }),
  <SwitchUser
    key="switch_user"
    impersonations={props.impersonations}
    isSwitching={props.authInfo.loginInProgress}
  />,
];
