import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormHeader } from '../../lib/views/form_header';

interface Props {
  title: string;
  action?: string;
  saveDisabled: boolean;
}

const save = () => BUS.trigger(events.listOnMaps.persistLocation);

/** The bar above a map. Where a location is edited, it also saves it. */
export const MapsHeader = ({ title, action, saveDisabled }: Props) => (
  <FormHeader title={title} onSave={action === 'edit' ? save : undefined} saveDisabled={saveDisabled} />
);
