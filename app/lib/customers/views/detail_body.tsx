import { type ComponentProps, useLayoutEffect } from 'preact/compat';
import { EmptyState } from '../../views/empty_state';
import { Loader } from '../../views/loader';
import { RetryNote } from '../../views/retry_note';
import type { Detail } from '../detail_groups';
import { GroupContainer } from './group_container';

interface Props extends Omit<ComponentProps<typeof GroupContainer>, 'groups'> {
  detail: Detail;
  /** Has the detail loaded. */
  load: () => void;
}

/** The page with a customer's or reminder's detail, below its bar. */
export function DetailBody({ detail: { data, loading, failed }, load, ...groups }: Props) {
  // A form that the record was handed to has dropped it. An answer can be there before its page.
  useLayoutEffect(() => {
    if (!data && !loading && !failed) load();
  }, []);
  return (
    <>
      <main class="page cards">
        {data && <GroupContainer groups={data} {...groups} />}
        {data?.length === 0 && <EmptyState>No details yet</EmptyState>}
        {!data && !loading && (
          <RetryNote message="Could not load the details. Check the network and try again." retry={load} />
        )}
      </main>
      {loading && <Loader />}
    </>
  );
}
