/*
 * Adds the accounts page to the components when the action is index; the sub-action showMore puts
 * the transactions in place of the figures.
 */
import type { PageFunction } from '../page_function';
import { AccountSummary } from './views/account_summary';

export const AccountSummaryView: PageFunction<'accountSummary'> = (
  components,
  { options, accountSummary },
) => {
  if (options.action !== 'index') return components;
  return [
    ...components,
    <AccountSummary
      key="accounts"
      accountSummary={accountSummary.expel}
      moreDetailVisible={options.subAction === 'showMore'}
    />,
  ];
};
