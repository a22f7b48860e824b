import type { ComponentChild } from 'preact';
import type { ApplicationState } from './context/context';
import { NotBuiltYet } from './lib/not_built_yet';
import type { RouteOptions } from './routes';

/** What a page function gets: the whole state, and which page with which options is to be drawn. */
export interface PageProps extends ApplicationState {
  page: string;
  options: RouteOptions;
}

/** Appends a feature's screen, as a rule after the side menu, to the list of components of the page. */
export type PageFunction = (components: ComponentChild[], props: PageProps) => ComponentChild[];

/** The page functions, each loaded when its page is first shown. */
const pages: Record<string, () => Promise<PageFunction>> = {
  login: () => import('./login/glue').then((feature) => feature.LoginView),
  appointment_list: () => import('./appointment_list/glue').then((feature) => feature.AppointmentListView),
  change_password: () => import('./change_password/glue').then((feature) => feature.ChangePasswordView),
  customers: () => import('./customer_details/glue').then((feature) => feature.CustomerView),
  maps: () => import('./customers_on_map/glue').then((feature) => feature.MapsView),
  profile_pic: () => import('./profile_pic/glue').then((feature) => feature.ProfilePicUpload),
  reminders: () => import('./reminders/glue').then((feature) => feature.RemindersView),
  report_bug: () => import('./report_bug/glue').then((feature) => feature.ReportBugView),
  settings: () => import('./call_settings/glue').then((feature) => feature.SettingsView),
  switch_user: () => import('./switch_user/glue').then((feature) => feature.SwitchUserView),
};

const loaded = new Map<string, PageFunction>();

/** The page's function when it has been loaded already. */
export const loadedPage = (page: string): PageFunction | undefined =>
  pages[page] ? loaded.get(page) : NotBuiltYet;

export async function loadPage(page: string): Promise<void> {
  const load = pages[page];
  if (load && !loaded.has(page)) loaded.set(page, await load());
}

/** Fetches every page while the user has nothing to wait for, so that all of them open without a network. */
export async function loadAllPages(): Promise<void> {
  for (const page of Object.keys(pages)) {
    await idle();
    await loadPage(page).catch(() => undefined);
  }
}

const idle = () =>
  new Promise<unknown>((done) => {
    if ('requestIdleCallback' in window) requestIdleCallback(done, { timeout: 5000 });
    else setTimeout(done, 500);
  });
