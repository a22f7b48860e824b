import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { includesId } from '../../lib/forms/choices';
import { ContentDsl } from '../../lib/views/content_dsl';
import { ListHeader } from '../../lib/views/list_header';
import { RetryNote } from '../../lib/views/retry_note';
import type { AllocationState } from '../models/alr_allocation';
import './dealers.css';
import { NoCustomer } from './no_customer';

const { licenseAction, takeAction } = events.dealers;

/** The page that tells what it means to allocate an ALR to a customer, and does it. */
export function AllocationPage({ allocation }: { allocation: AllocationState }) {
  const { details: customer, allocateALRData: content, loading, allocating } = allocation;
  if (!customer) return <NoCustomer />;
  return (
    <>
      <ListHeader title={customer.cust_name ?? ''} />
      <main class="page">
        {!content && !loading && (
          <RetryNote
            message="Could not load the details. Check the network and try again."
            retry={() => BUS.trigger(licenseAction, customer)}
          />
        )}
        <fieldset class="allocation cards" disabled={!content}>
          <ContentDsl
            details={content}
            loading={loading || includesId(allocating, customer.cust_id)}
            action={() => BUS.trigger(takeAction)}
          />
        </fieldset>
      </main>
    </>
  );
}
