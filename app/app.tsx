import { useEffect, useLayoutEffect, useState } from 'preact/hooks';
import { deviceStorage, readFlag } from './lib/storage';
import { loadedPage, loadPage, type PageProps } from './pages';
import { router } from './routes';

const PAGES_WITHOUT_SESSION = ['login', 'register'];

/** The root view: sends users to where they belong, and draws the current page from the whole state. */
export function App(props: PageProps) {
  const elsewhere = redirect(props.page, props.authInfo.loggedIn);
  useLayoutEffect(() => {
    if (elsewhere?.to) router.setRoute(elsewhere.to, { replace: true });
  });
  const { draw, failed, retry } = usePage(elsewhere ? undefined : props.page);

  return (
    <div id="content" class="app">
      {draw?.([], props)}
      {failed && <PageUnavailable retry={retry} />}
      {!draw && !failed && <Waiting />}
    </div>
  );
}

/** Where a user goes who may not see this page, or who is past the log-in. Without `to` there is only a wait. */
export function redirect(page: string, loggedIn: boolean): { to?: string } | undefined {
  const registeredPartner = readFlag(deviceStorage, 'registeredPartner');
  if (!loggedIn && !PAGES_WITHOUT_SESSION.includes(page)) {
    if (readFlag(deviceStorage, 'partnerWaitingForLogin')) return { to: '/register/will_get_back' };
    return registeredPartner ? {} : { to: '/login' };
  }
  if (page === 'login' && (loggedIn || registeredPartner)) return { to: homePage(registeredPartner) };
  return undefined;
}

function homePage(registeredPartner: boolean): string {
  const account = deviceStorage.getItem('activeAccount');
  if (account === 'dealer') return '/dealers';
  if (account === 'alliance_partner') return '/alliance_partner/order';
  if (!registeredPartner) return '/reminders/appointments/index';
  return deviceStorage.getItem('partnerWelcomeMsg') ? '/register/welcome_alert' : '/new_lead/summary';
}

/** The page's function, loaded when the page is first shown. */
function usePage(page: string | undefined) {
  const [, setAttempt] = useState(0);
  const [failedPage, setFailedPage] = useState<string>();
  const draw = page === undefined ? undefined : loadedPage(page);
  const redraw = () => setAttempt((attempt) => attempt + 1);

  useEffect(() => {
    if (page === undefined || draw || failedPage === page) return;
    loadPage(page).then(redraw, () => setFailedPage(page));
  }, [page, draw, failedPage]);

  return {
    draw,
    failed: !draw && failedPage === page && page !== undefined,
    retry: () => setFailedPage(undefined),
  };
}

const Waiting = () => (
  <div class="loader" role="status" aria-label="Loading">
    <div class="spinner" />
  </div>
);

const PageUnavailable = ({ retry }: { retry: () => void }) => (
  <main class="page bare">
    <div class="blank">
      <p>This page could not be loaded. Check the network and try again.</p>
      <button type="button" class="button" onClick={retry}>
        Try again
      </button>
    </div>
  </main>
);
