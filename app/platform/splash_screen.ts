import { tellPhone } from './answer';
import './bridge';

export function hideSplashScreen(): void {
  tellPhone(navigator.splashscreen, (screen) => screen.hide());
}
