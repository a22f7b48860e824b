/*
 * Draws one employee as a row whose icon button hands the whole employee to showMore. memo skips
 * the redraw while both props are the same as before, so a change has to arrive as a new employee
 * object; one altered in place would stay as it was drawn.
 */
import { User } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import type { PartnerEmployee } from '../models/partners_employees_list';

interface Props {
  employee: PartnerEmployee;
  /** Opens the details. */
  showMore: (employee: PartnerEmployee) => void;
}

/** An employee in the list. */
export const PartnersEmployee = memo(({ employee, showMore }: Props) => {
  // active is optional, and a missing one is shown as inactive, just like false.
  const { name, active, designation, role } = employee;
  return (
    <li class={classes('row', useArrival())}>
      <button
        type="button"
        class={classes('row-icon', active && 'approved')}
        aria-label={`Details of ${name}`}
        onClick={() => showMore(employee)}
      >
        <User />
      </button>
      <div class="row-text">
        <span class="row-split">
          <h2 class="row-title">{name}</h2>
          <span class={`tag ${active ? 'approved' : 'neutral'}`}>{active ? 'active' : 'inactive'}</span>
        </span>
        <span class="row-line">{designation}</span>
        <span class="row-line">{role}</span>
      </div>
    </li>
  );
});
