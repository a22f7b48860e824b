import { memo } from 'preact/compat';
import { Banner, Logo } from '../../lib/views/brand';
import type { LoginState } from '../models/login_state';
import { LoginForm } from './login_form';

/** The one page of those who are not signed in. */
export const LoginScreen = memo(({ authInfo }: { authInfo: LoginState }) => (
  <main class="page bare login">
    <h1 class="login-logo">
      <Logo />
      Tallis
    </h1>
    <LoginForm authInfo={authInfo} />
    <Banner />
  </main>
));
