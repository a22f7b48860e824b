import type { Page } from '../../mixins/page_in_view';
import { event } from '../event';

export const ui = {
  /** (state, whether the drawing comes from a model's change and not from a route) */
  render: event<[state: unknown, fromNotify?: boolean]>('app::state_changed'),
  alert:
    event<
      [message: string | undefined, title?: string, onClose?: () => void, button?: string, update?: boolean]
    >('app::alert(msg|title)'),
  confirm:
    event<[message: string, title?: string, onConfirm?: () => void, okLabel?: string, cancelLabel?: string]>(
      'app::confirm(msg|title)',
    ),
  showSidebar: event('app::ui::showSidebar(none)'),
  route: event<[route: string, isReturn?: boolean]>('app::ui::route(route)'),
  /** Leads to a page as it was, with the record that it was about. */
  page: event<[page: Page]>('app::ui::page(page)'),
  profileUpdate: event('app::ui::profileUpdate'),
} as const;
