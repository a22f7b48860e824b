/*
 * Returns a new list with the log-in screen, fed by `authInfo`, after the components it was given.
 */
import type { ComponentChild } from 'preact';
import type { LoginState } from './models/login_state';
import { LoginScreen } from './views/login_screen';

export const LoginView = (
  components: ComponentChild[],
  { authInfo }: { authInfo: LoginState },
): ComponentChild[] => [...components, <LoginScreen key="login" authInfo={authInfo} />];
