import { Pencil } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { SummaryCards } from '../../../lib/profile/summary_cards';
import type { SummaryItem } from '../../../lib/state_machine/types';
import { BackIcon, Bar, BarTitle } from '../../../lib/views/bar';
import { BarIcon } from '../../../lib/views/bar_icon';

const edit = () => BUS.trigger(events.hr.personalDetails.updateProfileEditStatus, true);

/** The bar while the details are read. Its title stands where that of the form's bar does. */
export const HeaderEdit = ({ title }: { title: string }) => (
  <Bar>
    <BackIcon />
    <BarTitle>{title}</BarTitle>
    <BarIcon label="Edit" icon={Pencil} onClick={edit} />
  </Bar>
);

/** The details to be read, where they can also be filled in. */
export const ProfileEdit = ({ summary }: { summary: readonly SummaryItem[] | undefined }) => (
  <main class="page cards">
    <SummaryCards summary={summary} edit={edit} />
  </main>
);
