import { Funnel } from 'lucide-preact';
import { useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { FloatingButton } from '../../lib/views/floating_button';
import { Slideable } from '../../lib/views/slideable';
import type { MasterRecord } from '../../master/master_lists';

interface Props {
  /** The id of the filter that is set. There always is one, once the inbox was shown. */
  filter: string | null;
  filters: MasterRecord | undefined;
}

/** Chooses which kind of approvals the inbox shows. Its button bears the first letter of the choice. */
export function ApprovalFilters({ filter, filters }: Props) {
  const panel = useRef<HTMLDivElement>(null);
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    if (!isOpen) panel.current?.scrollIntoView();
    setOpen(!isOpen);
  };
  const choose = (id: string) => {
    setOpen(false);
    BUS.trigger(events.approvals.filter, id);
  };
  const name = filters?.values?.find(({ id }) => id === filter)?.name ?? filter;
  return (
    <>
      <div class="filter-panel" ref={panel}>
        <Slideable visible={isOpen}>
          <div class="filter">
            <ComboFor
              aria-label="Show"
              options={filters?.values}
              selectedVal={filter}
              changeHandler={choose}
            />
          </div>
        </Slideable>
      </div>
      <FloatingButton
        label={name ? `Filter: ${name}` : 'Filter'}
        icon={Funnel}
        mark={filter?.charAt(0) || false}
        aria-expanded={isOpen}
        onClick={toggle}
      />
    </>
  );
}
