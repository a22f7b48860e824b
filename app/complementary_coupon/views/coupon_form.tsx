import { TicketPercent } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CouponPurpose } from '../../context/events/complementary_coupon';
import { FormBody } from '../../lib/views/form_body';
import { FormHeader } from '../../lib/views/form_header';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { RequestActionState } from '../models/request_action';

interface Props {
  purpose: CouponPurpose;
  state: RequestActionState;
  masterStore: MasterLists;
}

/** The page on which a coupon is asked for, or decided on. Whoever leads here has opened the form. */
export function CouponForm({ purpose, state: { expel, digest }, masterStore }: Props) {
  const { opened } = expel;
  if (opened?.purpose !== purpose) {
    return (
      <NoRecord
        title="Coupons"
        icon={TicketPercent}
        missing="coupon"
        listAddress="/complementary_coupon/index"
      />
    );
  }
  return (
    <>
      <FormHeader
        title={opened.title || (purpose === 'request' && 'Coupon Request')}
        form={digest.actionable}
        onSave={() => BUS.trigger(events.complementary_coupon.takeAction, purpose)}
      />
      <FormBody form={digest} eventRoot={events.complementary_coupon} masterStore={masterStore} />
    </>
  );
}
