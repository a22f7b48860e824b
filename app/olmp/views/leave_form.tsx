/*
 * Shows the leave form from the state of `LeaveAction` and sends what the user does back over the
 * bus. Opening triggers `initTakeAction` with the subject's purpose and request id, and saving
 * triggers `takeAction`, so the view itself changes no state.
 */
import { TreePalm } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LeavePurpose } from '../../context/events/olmp';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { LeaveActionState } from '../models/leave_action';

/**
 * Also passed on as `eventRoot`: it is the group under which `OLMPListeners` binds the shared form
 * events.
 */
const { olmp } = events;

/**
 * The record type demands a title for each purpose, so a new purpose doesn't compile without one.
 */
const TITLES: Readonly<Record<LeavePurpose, string>> = {
  request_dsl: 'Leave',
  onduty_dsl: 'On-Duty Request',
  request_edit: 'Request Edit',
  club_approval_edit: 'Request Edit',
};

interface Props {
  state: LeaveActionState;
  masterStore: MasterLists;
}

/** The page on which days off are told, changed or decided on. */
export const LeaveForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ purpose }) => TITLES[purpose]}
    form={digest}
    open={({ purpose, requestId }) => BUS.trigger(olmp.initTakeAction, purpose, requestId)}
    nothing={<NoRecord title="Leave" icon={TreePalm} missing="request" listAddress="/leaves/leaves_list" />}
    save={() => BUS.trigger(olmp.takeAction)}
    eventRoot={olmp}
    masterStore={masterStore}
  />
);
