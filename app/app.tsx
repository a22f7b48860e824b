import { useEffect, useLayoutEffect, useState } from 'preact/hooks';
import { Loader } from './lib/views/loader';
import { RetryNote } from './lib/views/retry_note';
import { loadedPage, loadPage, type PageProps } from './pages';
import { redirect } from './redirect';
import { router } from './routes';

/** The root view: sends users to where they belong, and draws the current page from the whole state. */
export function App(props: PageProps) {
  const elsewhere = redirect(props.page, props.authInfo.loggedIn);
  useLayoutEffect(() => {
    if (elsewhere?.to) router.setRoute(elsewhere.to, { replace: true });
  });
  const { draw, failed, retry } = usePage(elsewhere ? undefined : props.page);
  const isWaiting = !draw && !failed && (!elsewhere || props.page === 'login');

  return (
    <div id="content" class="app">
      {draw?.([], props)}
      {failed && (
        <main class="page bare">
          <RetryNote message="Could not open this page. Check the network and try again." retry={retry} />
        </main>
      )}
      {isWaiting && <Loader />}
    </div>
  );
}

/** The page's function, loaded when the page is first shown. */
function usePage(page: string | undefined) {
  const [, redraw] = useState({});
  const [failedPage, setFailedPage] = useState<string>();
  const draw = page === undefined ? undefined : loadedPage(page);
  const failed = !draw && page !== undefined && page === failedPage;

  useEffect(() => {
    if (page === undefined || draw || failed) return;
    loadPage(page).then(
      () => redraw({}),
      () => setFailedPage(page),
    );
  }, [page, draw, failed]);

  return { draw, failed, retry: () => setFailedPage(undefined) };
}
