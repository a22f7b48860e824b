import type { PageFunction } from '../page_function';
import { AccountSummary } from './views/account_summary';
import { AccountSummaryHeader } from './views/account_summary_header';

export const AccountSummaryView: PageFunction<'accountSummary'> = (
  components,
  { options, accountSummary },
) => {
  if (options.action !== 'index') return components;
  const { expel } = accountSummary;
  return [
    ...components,
    <AccountSummaryHeader key="header" details={expel.selectedCustomer} />,
    <AccountSummary
      key="accounts"
      accountSummary={expel}
      moreDetailVisible={options.subAction === 'showMore'}
    />,
  ];
};
