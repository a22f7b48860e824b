/*
 * Shows the detail of one approval and offers a decision to users who may write approvals.
 * Loading, paging through the groups and deciding all go out as bus events, and the results come
 * back in through the props.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ApprovalItem } from '../../context/events/approvals';
import type { Detail } from '../../lib/customers/detail_groups';
import { DetailBody } from '../../lib/customers/views/detail_body';
import { SubViewHeader } from '../../lib/customers/views/sub_view_header';
import { UserAuthorization } from '../../lib/user_authorization';
import type { RouteOptions } from '../../routes';

interface Props {
  approval: ApprovalItem;
  detail: Detail;
  routingOpts: RouteOptions;
}

/** What there is to know about an approval, and the way to decide. */
export function ApprovalDetail({ approval, detail, routingOpts }: Props) {
  const decide = () => {
    const { id, approval_type, cust_id } = approval;
    // The listener uses none of these arguments; the form opens for the approval that the detail
    // event put in hand. The route follows, so the form has begun to load when the page changes.
    BUS.trigger(events.approvals.init_take_action, id, approval_type ?? undefined, cust_id);
    BUS.trigger(events.ui.route, '/approvals/action');
  };
  return (
    <>
      <SubViewHeader
        customerName={approval.cust_name}
        takeAction={UserAuthorization.authorized('approvals', 'write') ? decide : undefined}
        category="Approvals"
      />
      <DetailBody
        detail={detail}
        load={() => BUS.trigger(events.approvals.detail, approval)}
        viewMore={events.approvals.customer_details}
        custId={approval.cust_id}
        routingOpts={routingOpts}
      />
    </>
  );
}
