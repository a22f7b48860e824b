import { TicketPercent } from 'lucide-preact';
import { events } from '../../context/events';
import type { CouponPurpose } from '../../context/events/complementary_coupon';
import { CouponHeader } from '../../lib/views/coupon_header';
import { FormBody } from '../../lib/views/form_body';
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
  const { validations, loading = false } = digest.actionable ?? {};
  return (
    <>
      <CouponHeader
        title={opened.title ?? undefined}
        action={purpose}
        eventRoot={events.complementary_coupon}
        modelValid={validations?.model === true}
        submitInProgress={loading}
      />
      <FormBody form={digest} eventRoot={events.complementary_coupon} masterStore={masterStore} />
    </>
  );
}
