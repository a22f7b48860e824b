import { ChevronsRight } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { BUS, type EventName } from '../../../../context/bus';
import type { DetailPage } from '../../../../context/events/arguments';
import { Section } from '../../../state_machine/views/section';
import { classes } from '../../../views/classes';
import type { DetailGroup, PlainGroup } from '../../detail_groups';

interface Props {
  group: Exclude<DetailGroup, PlainGroup>;
  /** The feature's event that loads more of a group. */
  viewMore: EventName<DetailPage>;
  pageSize?: number;
  /** Whether the group is open at first; when nothing is said, the server decides. */
  expanded?: boolean;
  children: ComponentChildren;
}

/** A group that grows: what is loaded of it, how much there is, and the way to see more. */
export function PagedGroup({ group, viewMore, pageSize, expanded, children }: Props) {
  const { cust_id, group_key, group_type, group_title, show_by_default, elements } = group;
  const loaded = elements.length;
  const total = group.total_count ?? loaded;
  const isWhole = loaded >= total;
  const count = useRef<HTMLElement>(null);
  const more = useRef<HTMLButtonElement>(null);
  // After the last page the button can't keep the keyboard.
  useLayoutEffect(() => {
    if (isWhole && document.activeElement === more.current) count.current?.focus();
  }, [isWhole]);
  const seeMore = () => {
    if (pageSize) BUS.trigger(viewMore, cust_id, group_key, loaded, pageSize);
    else BUS.trigger(viewMore, cust_id, group_key, loaded);
  };
  return (
    <Section tag={group_title} expanded={expanded ?? Boolean(show_by_default)}>
      {loaded === 0 && group_type !== 'customer_contacts' && <p class="card-body row-line">Nothing here!</p>}
      {loaded > 0 && children}
      {loaded > 0 && (
        <div class="card-foot">
          <span ref={count} tabIndex={-1}>{`Showing (${loaded}) of (${total})`}</span>
          <button
            ref={more}
            type="button"
            class={classes('more', isWhole && 'disabled')}
            disabled={isWhole}
            onClick={seeMore}
          >
            See More
            <ChevronsRight />
          </button>
        </div>
      )}
    </Section>
  );
}
