import { UserAuthorization } from '../lib/user_authorization';
import type { PageName } from '../routes';

/** The rights by which some pages save in the name of another employee. The task server asks for none. */
const RIGHTS: Partial<Record<PageName, string>> = {
  advance_entry: 'advance_entry',
  alliance_partner: 'alliance_partner_order',
  dealer_order_entry: 'dealer_order_entry',
};

/** Whether what the page saves is refused to a user who acts as another employee. */
export function isSaveHeldBack(page: PageName): boolean {
  const right = RIGHTS[page];
  return page !== 'task_manager' && !(right && UserAuthorization.writesWhileSwitched(right));
}
