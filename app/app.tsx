import { type ComponentChild, isValidElement } from 'preact';
import { useEffect, useErrorBoundary, useLayoutEffect, useRef, useState } from 'preact/hooks';
import { ComingCall } from './call_settings/views/coming_call';
import { ChatPlace } from './chat/chat_place';
import { BUS } from './context/bus';
import { featuresNeeded } from './context/feature_loader';
import { SIDEBAR, withSidebar } from './lib/sidebar/with_sidebar';
import { classes } from './lib/views/classes';
import { loadedLater } from './lib/views/loaded_later';
import { Loader } from './lib/views/loader';
import { RetryNote } from './lib/views/retry_note';
import { useFocusOnTitle } from './lib/views/title_focus';
import type { PageProps } from './page_function';
import { loadedPage, loadPage, missingFeatures } from './pages';
import { redirect } from './redirect';
import { type PageName, router } from './routes';
import { isSaveHeldBack } from './switch_user/held_back_save';
import { ActingAs } from './switch_user/views/acting_as';

const NOT_LOADED = 'Could not open this page. Check the network and try again.';
const NOT_DRAWN = 'Could not show this page.';

const FlashViewer = loadedLater(
  () => import('./task_kit/views/flash_viewer').then((kit) => kit.FlashViewer),
  null,
);

/** The root view: sends users to where they belong, and draws the current page from the whole state. */
export function App(props: PageProps) {
  const { loggedIn, loginInProgress, impersonatedUser } = props.authInfo;
  const elsewhere = redirect(props.page, loggedIn, props.options.action);
  useLayoutEffect(() => {
    if (elsewhere) router.setRoute(elsewhere, { replace: true });
  });
  // While the next user's rights and lists are on their way, nothing can be reached but the way back.
  const isSwitching = loggedIn && loginInProgress && props.page !== 'switch_user';
  const { draw, failed, retry } = usePage(elsewhere || isSwitching ? undefined : props.page, props);
  const drawn = draw?.([], props) ?? [];
  useFocusOnTitle(props.page, props.options, drawn.length > 0);
  // The menu leads on while the page arrives, and where it has no screen for the address.
  const parts =
    drawn.length > 0 ? drawn : underMenu(props, draw ? null : <Arriving {...{ failed, retry }} />);

  return (
    <>
      {impersonatedUser && <ActingAs employee={impersonatedUser} />}
      <div
        id="content"
        class={classes('app', impersonatedUser && isSaveHeldBack(props.page) && 'save-held-back')}
      >
        {parts.map((part, place) => (
          <Part key={keyOf(part, place, `${props.page} ${props.generation}`)} options={props.options}>
            {part}
          </Part>
        ))}
        {props.settings.called && <ComingCall />}
        <ChatPlace {...props} />
        {props.flashMessage && <FlashViewer flashMessage={props.flashMessage} />}
      </div>
    </>
  );
}

/** All pages share the menu. What else they name alike, such as a form, is each page's own. */
function keyOf(part: ComponentChild, place: number, page: string): string {
  const key = (isValidElement(part) && part.key) || place;
  return key === SIDEBAR ? SIDEBAR : `${page} ${key}`;
}

/** The menu stays in place while the next page arrives; its open drawer stays open. */
const underMenu = (props: PageProps, screen: ComponentChild): ComponentChild[] =>
  props.authInfo.loggedIn ? [...withSidebar([], props, { title: '' }), screen] : [screen];

interface PartProps {
  /** New ones come with each route, where a screen that failed gets another chance. */
  options: PageProps['options'];
  children: ComponentChild;
}

/** A screen that can't be drawn leaves the menu beside it alone, and so the way to all others. */
function Part({ options, children }: PartProps) {
  const failedWith = useRef<PageProps['options']>(undefined);
  const [error, retry] = useErrorBoundary((error) => {
    failedWith.current = options;
    reportLater(error);
  });
  const failed = error && failedWith.current === options;
  return failed ? <Unavailable message={NOT_DRAWN} retry={retry} /> : children;
}

function reportLater(error: unknown): void {
  setTimeout(() => {
    throw error;
  });
}

const Arriving = ({ failed, retry }: { failed: boolean; retry: () => void }) =>
  failed ? <Unavailable message={NOT_LOADED} retry={retry} /> : <Loader />;

const Unavailable = (note: { message: string; retry: () => void }) => (
  <main class="page">
    <RetryNote {...note} />
  </main>
);

/** The page's function, once it and the features that it draws have been loaded. */
function usePage(page: PageName | undefined, props: PageProps) {
  const [, redraw] = useState({});
  const [failedPage, setFailedPage] = useState<PageName>();
  const missing = page === undefined ? [] : missingFeatures(page, props);
  const draw = page === undefined || missing.length > 0 ? undefined : loadedPage(page);
  const failed = !draw && page !== undefined && page === failedPage;

  useEffect(() => {
    if (page === undefined || draw || failed) return;
    const fail = () => setFailedPage(page);
    if (missing.length > 0) BUS.trigger(featuresNeeded, missing, fail);
    loadPage(page).then(() => redraw({}), fail);
  }, [page, draw, failed]);

  return { draw, failed, retry: () => setFailedPage(undefined) };
}
