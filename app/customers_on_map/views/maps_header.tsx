/*
 * Shows the title and state of a map screen as a form header, and turns saving into a bus event
 * instead of calling a model.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormHeader } from '../../lib/views/form_header';
import { isBusy, type ListOnMapsState } from '../models/list_on_maps';
import { NEW_LOCATION } from './edit_on_map';

interface Props {
  title: string;
  action?: string;
  listOnMaps: ListOnMapsState;
}

const CAPTURED = { model: true, missing: [] };
/**
 * Until a new location is held, the form counts as incomplete, with NEW_LOCATION as what is
 * missing.
 */
const NOT_CAPTURED = { model: false, missing: [[NEW_LOCATION]] };

const save = () => BUS.trigger(events.listOnMaps.persistLocation);

/** The bar above a map. Where a location is edited, it also saves it. */
export const MapsHeader = ({ title, action, listOnMaps }: Props) => (
  <FormHeader
    title={title}
    form={{ loading: isBusy(listOnMaps), validations: listOnMaps.edit.newLocation ? CAPTURED : NOT_CAPTURED }}
    onSave={action === 'edit' ? save : undefined}
  />
);
