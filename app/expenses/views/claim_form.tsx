/*
 * Fits the shared form page to the user's own claims. A form is begun with null for a new claim or
 * opened with the claim it already had, and both go out as the same event. The model takes a claim
 * as an edit and null as a new entry.
 */
import { ReceiptIndianRupee } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import { router } from '../../routes';
import type { ClaimActionState } from '../models/claim_action';

/**
 * The two events that this page triggers itself are taken out, and the form page gets the
 * remaining ones as its event root.
 */
const { init_take_action, take_action, ...formEvents } = events.expenses;

interface Props {
  state: ClaimActionState;
  masterStore: MasterLists;
}

/** The page on which expenses are claimed, or a claim is edited. */
export const ClaimForm = ({ state: { digest }, masterStore }: Props) => (
  <FormPage
    title={({ claim }) => (claim ? claim.location : 'Expenses')}
    form={digest}
    open={({ claim }) => BUS.trigger(init_take_action, claim)}
    begin={() => BUS.trigger(init_take_action, null)}
    nothing={
      <NoRecord title="Expenses" icon={ReceiptIndianRupee} missing="claim" listAddress="/expenses/index" />
    }
    goBack={() => router.back(1, '/expenses/index')}
    save={() => BUS.trigger(take_action)}
    eventRoot={formEvents}
    masterStore={masterStore}
  />
);
