/*
 * Shows the found customers and the device on one map, or the customers without a map when the map
 * service is missing. MapPage makes that choice.
 */
import type { MappedCustomer } from '../../context/events/list_on_maps';
import type { ListOnMapsState } from '../models/list_on_maps';
import { CustomerPins } from './customer_pins';
import { DevicePin, LocateButton, useDevicePosition } from './device_position';
import { MapBoard } from './map_board';
import { MapPage } from './map_page';
import { WithoutMap } from './without_map';

/** The customers that were found, each where it is. */
export const CustomersMap = ({ listOnMaps: { plotables } }: { listOnMaps: ListOnMapsState }) => (
  <MapPage withoutMap={<WithoutMap customers={plotables} />}>
    <Board customers={plotables} />
  </MapPage>
);

/**
 * A component of its own, because MapPage mounts it only once the map service is ready, and the
 * device is not asked for its position before that.
 */
function Board({ customers }: { customers: readonly MappedCustomer[] }) {
  const device = useDevicePosition();
  return (
    <>
      <MapBoard centre={device.position} zoom={10}>
        <CustomerPins customers={customers} />
        <DevicePin place={device.position} drops />
      </MapBoard>
      <LocateButton {...device} />
    </>
  );
}
