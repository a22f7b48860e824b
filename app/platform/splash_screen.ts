import { tellPhone } from './answer';

export function hideSplashScreen(): void {
  tellPhone(navigator.splashscreen, (screen) => screen.hide());
}
