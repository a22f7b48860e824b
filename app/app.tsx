import { useEffect, useLayoutEffect, useState } from 'preact/hooks';
import { withSidebar } from './lib/sidebar/with_sidebar';
import { Loader } from './lib/views/loader';
import { RetryNote } from './lib/views/retry_note';
import { loadedPage, loadPage, type PageFunction, type PageProps } from './pages';
import { redirect } from './redirect';
import { router } from './routes';

/** The root view: sends users to where they belong, and draws the current page from the whole state. */
export function App(props: PageProps) {
  const elsewhere = redirect(props.page, props.authInfo.loggedIn);
  useLayoutEffect(() => {
    if (elsewhere?.to) router.setRoute(elsewhere.to, { replace: true });
  });
  const { draw = WhileLoading, failed, retry } = usePage(elsewhere ? undefined : props.page);

  return (
    <div id="content" class="app">
      {failed ? <PageUnavailable retry={retry} /> : draw([], props)}
    </div>
  );
}

/** The menu stays in place while the next page arrives; its open drawer stays open. */
const WhileLoading: PageFunction = (components, props) => [
  ...(props.authInfo.loggedIn ? withSidebar(components, props, { title: '' }) : components),
  <Loader key="loader" />,
];

const PageUnavailable = ({ retry }: { retry: () => void }) => (
  <main class="page bare">
    <RetryNote message="Could not open this page. Check the network and try again." retry={retry} />
  </main>
);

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
