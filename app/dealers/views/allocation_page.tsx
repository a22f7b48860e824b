/*
 * Shows the text about an allocation and triggers the allocation from it. The state comes in from
 * AlrAllocation, and what the dealer does goes back to that model over the bus. The fieldset stays
 * disabled until there is content, which matches allocateALR, since that returns early without it.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DealerCustomer } from '../../context/events/dealers';
import { includesId } from '../../lib/forms/choices';
import { ContentDsl } from '../../lib/views/content_dsl';
import { ListHeader } from '../../lib/views/list_header';
import { RetryNote } from '../../lib/views/retry_note';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { type AllocationState, allocationFor } from '../models/alr_allocation';
import './dealers.css';
import { NoCustomer } from './no_customer';

const { licenseAction, allocate } = events.dealers;

/** The page that tells what it means to allocate an ALR to a customer, and does it. */
export function AllocationPage({ allocation }: { allocation: AllocationState }) {
  const { details, allocateALRData: content, loading, allocating } = allocation;
  // Used by the hook and by the retry alike. The model starts afresh with it: the old text is
  // dropped and asked for again.
  const open = (customer: DealerCustomer) => BUS.trigger(licenseAction, customer);
  // For id 5 and cust_id 77 this is "ALR 5 77". The same text stands in allocating, so one
  // customer's allocation does not show as loading on another's page.
  const about = allocationFor(details);
  const customer = useRecordOfPage({ subject: details, about }, open);
  if (!customer) return <NoCustomer />;
  return (
    <>
      <ListHeader title={customer.cust_name ?? ''} />
      <main class="page">
        {!content && !loading && (
          <RetryNote
            message="Could not load the details. Check the network and try again."
            retry={() => open(customer)}
          />
        )}
        <fieldset class="allocation cards" disabled={!content}>
          <ContentDsl
            details={content}
            loading={loading || includesId(allocating, about)}
            action={() => BUS.trigger(allocate)}
          />
        </fieldset>
      </main>
    </>
  );
}
