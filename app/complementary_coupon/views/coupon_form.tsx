/*
 * Draws the coupon form for one purpose and turns what the user does in it into events on the bus.
 * Opening sends the purpose with the id and title, and saving asks the model to submit the subject
 * it holds.
 */
import { TicketPercent } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CouponPurpose } from '../../context/events/complementary_coupon';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { RequestActionState } from '../models/request_action';

/**
 * The two events that the page triggers itself are taken out; the rest, autoSave among them, go to
 * the form page as its event root.
 */
const { initTakeAction, takeAction, ...formEvents } = events.complementary_coupon;

interface Props {
  purpose: CouponPurpose;
  state: RequestActionState;
  masterStore: MasterLists;
}

/** The page on which a coupon is asked for, or decided on. */
export function CouponForm({ purpose, state: { digest }, masterStore }: Props) {
  // The state may still hold a form of the other purpose. It is passed on only if its subject
  // matches this page, so a decision does not show up under a request.
  const { actionable } = digest;
  return (
    <FormPage
      title={({ title }) => title || (purpose === 'request' && 'Coupon Request')}
      form={{ actionable: actionable?.subject?.purpose === purpose ? actionable : undefined }}
      open={({ id, title }) => BUS.trigger(initTakeAction, purpose, id ?? undefined, title)}
      nothing={
        <NoRecord
          title="Coupons"
          icon={TicketPercent}
          missing="coupon"
          listAddress="/complementary_coupon/index"
        />
      }
      save={() => BUS.trigger(takeAction, purpose)}
      eventRoot={formEvents}
      masterStore={masterStore}
    />
  );
}
