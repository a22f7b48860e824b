import { parse } from 'regexparam';
import {
  addressPage,
  pagesBefore,
  type RecordOfPage,
  replacePage,
  showPage,
  showRecord,
  standOver,
} from './lib/page_history';
import { isFormWaiting } from './mixins/way_back';

export type Parameters = Readonly<Record<string, string>>;

/** A pattern such as "/customers/:action" and what happens when the page's address matches it. */
export type Route = readonly [pattern: string, run: (parameters: Parameters) => void];

/** Follows the fragment of the page's address: the first route whose pattern matches the whole path runs. */
export class Router {
  private readonly routes: { matches: (path: string) => Parameters | undefined; run: Route[1] }[];

  constructor(routes: readonly Route[]) {
    this.routes = routes.map(([pattern, run]) => ({ matches: matcher(pattern), run }));
  }

  /** Runs the route of the current fragment now, and whenever it changes. Without one, the page is at the entrance. */
  init(entrance: () => string): void {
    const follow = () => {
      if (!fragment()) addressPage(addressOf(entrance()));
      this.follow();
    };
    follow();
    window.addEventListener('hashchange', follow);
  }

  /** Goes to a path. With `replace`, the back button does not return to the page left behind. */
  setRoute(path: string, { replace = false } = {}): void {
    if (replace) replacePage(addressOf(path));
    else showPage(addressOf(path));
  }

  /** Goes to a page that was about a record which its path doesn't name. */
  setRecord(path: string, record: RecordOfPage): void {
    showRecord(addressOf(path), record);
  }

  /**
   * Goes back by pages. Entries in the history that only closed a dialog or menu don't count, so never use
   * `history.go()` for it. An action sheet with an address of its own is a page.
   *
   *     router.back();
   *     router.back(2, '/pd_activities/index');
   *
   * The second path is shown when there is no such page, since the app was opened at a later one.
   */
  back(pages = 1, otherwise = HOME): void {
    const target = pagesBefore()[pages - 1];
    if (target) target.show();
    else this.setRoute(otherwise, { replace: true });
  }

  /** Whether the page at the path is the one before this. */
  isAfter(path: string): boolean {
    return pagesBefore()[0]?.address === addressOf(path);
  }

  /**
   * Goes back to a page that the user came from, so that the back button leads to none of those in between, such
   * as a form that has been sent. Whoever had left another form for that one goes on with it.
   */
  returnTo(path: string): void {
    const address = addressOf(path);
    if (address === location.href) return;
    const earlier = pagesBefore().find(
      // What stands before a page that the user was led back to is the one that they left for it.
      (page, index, pages) => page.address === address || isFormWaiting(pages[index - 1]?.place),
    );
    if (earlier) earlier.show();
    else replacePage(address);
  }

  /**
   * Says that the current address shows nothing but the page before it, if that is the one at the path, so that
   * going back leaves them both. So it is at the address of a sheet once the sheet's row is gone.
   */
  showsOnly(path: string): void {
    standOver(addressOf(path));
  }

  /** The segments of the current fragment; a query part stays with the segment before it. */
  getRoute(): string[] {
    return fragment().replace(/^\//, '').split('/');
  }

  private follow(): void {
    const path = fragment().replace(/\?.*$/, '');
    for (const { matches, run } of this.routes) {
      const parameters = matches(path);
      if (!parameters) continue;
      run(parameters);
      return;
    }
  }
}

function matcher(pattern: string): (path: string) => Parameters | undefined {
  const { keys, pattern: loose } = parse(pattern);
  // The parser's own expression also takes other letter cases.
  const exact = new RegExp(loose.source);
  return (path) => {
    const match = exact.exec(path);
    return match
      ? Object.fromEntries(keys.map((key, index) => [key, decoded(match[index + 1] ?? '')]))
      : undefined;
  };
}

/** Leads a signed-in user on to the start page of the account. */
const HOME = '/login';

/** A path may lack its leading "/", or come as a whole fragment with "#". */
const addressOf = (path: string): string => new URL(`#/${path.replace(/^#?\/?/, '')}`, location.href).href;

/** Read from the whole address, since some web views decode `location.hash`. */
function fragment(): string {
  const address = location.href;
  const start = address.indexOf('#');
  return start < 0 ? '' : address.slice(start + 1);
}

function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
