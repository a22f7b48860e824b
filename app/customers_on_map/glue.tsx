/*
 * Chooses the map screen that belongs to the route and puts it, after the shared bar, behind the
 * components it was given. The action decides on the screen, and the screens about one customer
 * need an id as well.
 */
import type { ComponentChild } from 'preact';
import type { RouteOptions } from '../routes';
import type { ListOnMapsState } from './models/list_on_maps';
import { CustomersMap } from './views/customers_map';
import { Directions } from './views/directions';
import { EditOnMap } from './views/edit_on_map';
import { MapsHeader } from './views/maps_header';

interface Props {
  options: RouteOptions;
  listOnMaps: ListOnMapsState;
}

export const MapsView = (components: ComponentChild[], props: Props): ComponentChild[] => {
  const { options, listOnMaps } = props;
  return [
    ...components,
    <MapsHeader key="maps_header" title="Customers" action={options.action} listOnMaps={listOnMaps} />,
    screenOf(props),
  ];
};

/** An address that names no customer shows the bar alone, like one of an unknown screen. */
function screenOf({ options: { action, customerId }, listOnMaps }: Props): ComponentChild {
  // Stands before the check of the id, because the map of all customers needs none.
  if (action === 'customers') return <CustomersMap key="customers" listOnMaps={listOnMaps} />;
  if (!customerId) return null;
  const one = { listOnMaps, customerId };
  // The id is part of the key, so moving from one customer to another builds a new screen instead
  // of keeping the capture mode and device position of the last.
  if (action === 'edit') return <EditOnMap key={`edit ${customerId}`} {...one} />;
  if (action === 'directions') return <Directions key={`directions ${customerId}`} {...one} />;
  return null;
}
