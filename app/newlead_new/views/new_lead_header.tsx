import { Eraser } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { FormState } from '../../lib/state_machine/types';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { SaveButton } from '../../lib/views/save_button';

const { takeAction, refreshForm } = events.new_lead;

/** Title and buttons of the lead's form. They stand in the side menu's bar. */
export const NewLeadHeader = ({ form }: { form: FormState }) => (
  <>
    <BarTitle>New Lead</BarTitle>
    <BarIcon label="Clear the form" icon={Eraser} onClick={() => BUS.trigger(refreshForm)} />
    <SaveButton form={form} onSave={() => BUS.trigger(takeAction)} />
  </>
);
