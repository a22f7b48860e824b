/*
 * Draws the root component into the page once and binds the bus events that ask for alerts,
 * confirmations, page changes and redraws. The state is kept in `routingState`, outside the
 * component: a render event stores the new one there first and then calls `redraw`, which makes
 * `Root` read it afresh. State and router are set before the first drawing, since `Root` needs
 * both.
 */
import { render } from 'preact';
import { useReducer } from 'preact/hooks';
import { App } from '../app';
import { beginHistory } from '../lib/page_history';
import { openInBrowser } from '../platform/browser';
import { device } from '../platform/device';
import { askToConfirm, showAlert } from '../platform/dialogs';
import { entrance } from '../redirect';
import { router, routingState } from '../routes';
import { settings } from '../settings';
import { measureReportTime } from '../start/device';
import type { EventBus } from './bus';
import type { ApplicationState } from './context';
import { events } from './events';
import { currentSession } from './session';

/** Draws the app into the page, and answers what every feature asks of it: alerts, questions, routes. */
export function showUserInterface(bus: EventBus, state: ApplicationState): void {
  routingState.state = state;
  router.init(() => entrance(currentSession()?.loggedIn === true));
  measureReportTime();

  // Does nothing until `Root` is first drawn and puts its dispatch here.
  let redraw = () => {};
  /** Reads the whole state when it is drawn, so that the changes made in one go share one drawing. */
  const Root = () => {
    // The count only grows, because an unchanged reducer state would cause no drawing.
    [, redraw] = useReducer<number, void>((drawings) => drawings + 1, 0);
    const { page, options, state } = routingState;
    return <App {...(state as ApplicationState)} page={page} options={options} />;
  };
  render(<Root />, document.getElementById('app') as HTMLElement);

  bus.bind(events.ui.alert, alertUser);
  bus.bind(
    events.ui.confirm,
    async (message, title = 'Confirm your action', onConfirm, okLabel = 'OK', cancelLabel = 'Cancel') => {
      if (await askToConfirm(message, { title, okLabel, cancelLabel })) onConfirm?.();
    },
  );
  bus.bind(events.ui.route, (route, isReturn) =>
    isReturn ? router.returnTo(route) : router.setRoute(route),
  );
  bus.bind(events.login.switch_user, beginHistory);
  bus.bind(events.ui.page, ({ address, record }) => {
    if (record) router.setRecord(address, record);
    else router.setRoute(address);
  });
  bus.bind(events.ui.render, (state, fromNotify) => {
    routingState.state = state;
    if (!fromNotify) measureReportTime();
    redraw();
  });
}

async function alertUser(
  message = '',
  title = 'Info',
  onClose?: () => void,
  button?: string,
  update = false,
) {
  // Without a message `onClose` doesn't run either.
  if (!message) return;
  if (!update) {
    await showAlert(message, { title, button });
    onClose?.();
    return;
  }
  // An update notice ignores the caller's title, button and `onClose`; the store page opens once
  // the dialog is done.
  await showAlert(message, { title: 'Upgrade', button: 'Update now!' });
  const { android, ios } = settings.storePages;
  openInBrowser(device()?.platform === 'Android' ? android : ios);
}
