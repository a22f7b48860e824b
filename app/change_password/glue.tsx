/*
 * Returns the page as a list: first what `withSidebar` makes of the given components, then the
 * password view for the user in `authInfo`.
 */
import type { ComponentChild } from 'preact';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { LoginState } from '../login/models/login_state';
import { ChangePassword } from './change_password';

export const ChangePasswordView = (
  components: ComponentChild[],
  props: SidebarSource & { authInfo: LoginState },
): ComponentChild[] => [
  ...withSidebar(components, props, { title: 'Change Password' }),
  <ChangePassword key="change_password" userName={props.authInfo.user.value} />,
];
