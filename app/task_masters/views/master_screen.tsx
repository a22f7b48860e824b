import type { ComponentChildren } from 'preact';
import { useEffect, useRef } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import type { RecordId } from '../../context/events/tasks';
import { isSameId } from '../../lib/forms/choices';
import { useKeptPlace } from '../../lib/views/kept_place';
import { router } from '../../routes';
import { Loader } from '../../task_kit/views/loader';
import { RetryControl } from '../../task_kit/views/retry_control';
import { TitleBar } from '../../task_kit/views/title_bar';
import type { CatalogueState } from '../models/catalogue';
import type { MasterRecord } from '../models/records';

interface Props<Item extends MasterRecord> {
  title: string;
  id: number;
  /** The level of the master, which holds the one that was opened last. */
  level: CatalogueState<Item>;
  /** Loads the master. */
  fetch: EventName<[id: RecordId]>;
  /** Loads it anew, also if it is there. */
  anew?: boolean;
  /** Stands in the bar. */
  assign?: () => void;
  children: (master: Item | null) => ComponentChildren;
}

/** The screen of one master. After a restart nobody has asked for it before. */
export function MasterScreen<Item extends MasterRecord>(props: Props<Item>) {
  const { title, id, level, fetch, anew, assign, children } = props;
  const isOpen = isSameId(level.detailId, id);
  const master = isOpen ? level.detail : null;
  const page = useRef<HTMLElement>(null);
  useEffect(() => {
    if (anew || !isOpen || level.detailFailed) BUS.trigger(fetch, id);
  }, []);
  useKeptPlace(page, { reload: fetch, question: String(id) });
  return (
    <>
      <TitleBar
        title={title}
        showBackButton
        onBack={() => router.back(1, '/tasks/master')}
        customButton={assign && 'Assign'}
        customButtonAction={assign}
      />
      <Loader loaderHidden={!level.detailLoading} />
      <main ref={page} class="page">
        {isOpen && level.detailFailed ? (
          <RetryControl
            message={level.detailError || `Could not load this ${title.toLowerCase()}.`}
            event={fetch}
            eventArgs={[id]}
          />
        ) : (
          children(master)
        )}
      </main>
    </>
  );
}
