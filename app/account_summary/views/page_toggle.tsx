/*
 * Draws one button for each entry of a fixed list and marks the active one. A click changes the
 * route, and the active page comes back as a prop.
 */
import { classes } from '../../lib/views/classes';
import { gotoUrl } from '../../routes';

const SUMMARY = '/account_summary/index';

const PAGES = [
  { id: 'summary', label: 'Summary', open: gotoUrl(SUMMARY, true) },
  { id: 'detail', label: 'Detail', open: gotoUrl(`${SUMMARY}/showMore`) },
] as const;

interface Props {
  /**
   * Derived from the list, whose "as const" keeps the ids literal.
   */
  active: (typeof PAGES)[number]['id'];
}

/** Switches between the figures of the year and its transactions. */
export const PageToggle = ({ active }: Props) => (
  <div class="segments">
    {PAGES.map(({ id, label, open }) => (
      <button
        key={id}
        type="button"
        class={classes('segment', id === active && 'active')}
        aria-pressed={id === active}
        onClick={open}
      >
        {label}
      </button>
    ))}
  </div>
);
