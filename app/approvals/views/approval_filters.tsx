import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { Filter } from '../../lib/views/filter';
import type { MasterRecord } from '../../master/master_lists';

interface Props {
  /** The id of the filter that is set. There always is one, once the inbox was shown. */
  filter: string | null;
  filters: MasterRecord | undefined;
}

/** Chooses which kind of approvals the inbox shows. Its button bears the first letter of the choice. */
export function ApprovalFilters({ filter, filters }: Props) {
  const name = filters?.values?.find(({ id }) => id === filter)?.name ?? filter;
  const choose = (close: () => void) => (id: string) => {
    close();
    BUS.trigger(events.approvals.filter, id);
  };
  return (
    <Filter
      isSet={Boolean(filter)}
      showsAll={!filter || filter === 'all'}
      choice={name ?? undefined}
      mark={filter?.charAt(0)}
    >
      {(close) => (
        <div class="filter">
          <ComboFor
            aria-label="Show"
            options={filters?.values}
            selectedVal={filter}
            changeHandler={choose(close)}
          />
        </div>
      )}
    </Filter>
  );
}
