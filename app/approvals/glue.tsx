import type { ComponentChild } from 'preact';
import { ReminderSearchBar } from '../lib/customers/views/reminder_search_bar';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { MasterLists } from '../master/master_lists';
import type { RouteOptions } from '../routes';
import type { ApprovalsState } from './models/approvals_state';
import { ApprovalList } from './views/approval_list';
import { ApprovalScreen } from './views/approval_screen';

interface Props extends SidebarSource {
  options: RouteOptions;
  approvals: ApprovalsState;
  masterStore: MasterLists;
  accountSummary?: { readonly expel?: { readonly loading?: boolean } };
}

export const ApprovalsView = (components: ComponentChild[], props: Props): ComponentChild[] => {
  const { options, approvals, masterStore, accountSummary } = props;
  const { expel, digest } = approvals;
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
      accountsLoading={accountSummary?.expel?.loading ?? false}
    />,
    !isIndex && (
      <ApprovalScreen key="approval" routingOpts={options} state={approvals} masterStore={masterStore} />
    ),
  ];
};
