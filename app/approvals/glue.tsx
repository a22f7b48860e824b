/*
 * Puts the approvals page together from the route and the state. The sidebar with its search bar
 * and the list are returned for every action and merely marked as hidden away from the index,
 * while the screen for a single approval exists only there. The keys tell the list and the screen
 * apart in the returned array.
 */
import { ReminderSearchBar } from '../lib/customers/views/reminder_search_bar';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { ApprovalList } from './views/approval_list';
import { ApprovalScreen } from './views/approval_screen';

export const ApprovalsView: PageFunction<'approvals'> = (components, props) => {
  const { options, approvals, masterStore, accountSummary } = props;
  const { expel, digest } = approvals;
  // Decides between list and screen, and keeps the list from getting a subAction that belongs to
  // another action.
  const isIndex = options.action === 'index';
  return [
    ...withSidebar(components, props, {
      hidden: !isIndex,
      count: expel.totalCount,
      showCount: true,
      actionlet: (
        <ReminderSearchBar
          tab="approvals"
          title="Approvals"
          searchTerm={digest.searchTerm}
          routingOpts={options}
        />
      ),
    }),
    <ApprovalList
      key="approvals"
      list={expel}
      filter={digest.filter}
      filters={masterStore.approvalFilter}
      hidden={!isIndex}
      subAction={isIndex ? options.subAction : undefined}
      accountsLoading={accountSummary?.expel.loading ?? false}
    />,
    !isIndex && (
      <ApprovalScreen key="approval" routingOpts={options} state={approvals} masterStore={masterStore} />
    ),
  ];
};
