/*
 * Lets the user see a customer's stored place and mark a new one. The button arms the map, the
 * next tap sends the point to the model, and the point comes back through the state as a pin that
 * can be moved. Nothing is saved from here: the point waits in the model until persistLocation is
 * triggered.
 */
import { MapPinPlus } from 'lucide-preact';
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Place } from '../../context/events/arguments';
import { FloatingButton } from '../../lib/views/floating_button';
import { type EditedLocation, isBusy, type ListOnMapsState } from '../models/list_on_maps';
import { placeOf } from '../models/place';
import { DevicePin, LocateButton, useDevicePosition } from './device_position';
import { MapBoard } from './map_board';
import { MapPage } from './map_page';
import { STORED } from './marker_icons';
import { Pin } from './pin';
import { editedCustomer, WithoutMap } from './without_map';

interface Props {
  listOnMaps: ListOnMapsState;
  customerId: string;
}

/** The name of what has to be captured before anything can be saved. */
export const NEW_LOCATION = 'new_location';

/** Shows where a customer is, and captures another place. */
export function EditOnMap({ listOnMaps, customerId }: Props) {
  // The loader appears while this customer is being loaded or saved. A captured point alone does
  // not bring it up; it only tells the loader, once shown, that a save is at stake.
  const { edit } = listOnMaps;
  useEffect(() => BUS.trigger(events.listOnMaps.initForEdit, customerId), [customerId]);
  return (
    <MapPage
      loading={isBusy(listOnMaps)}
      saving={Boolean(edit.newLocation)}
      withoutMap={<WithoutMap customers={editedCustomer(edit)} />}
    >
      <Board edit={edit} />
    </MapPage>
  );
}

/**
 * Serves both the tap and a moved pin, so the point kept last replaces the one before.
 */
const capture = (place: Place) => BUS.trigger(events.listOnMaps.saveLocation, place);

function Board({ edit: { location, newLocation } }: { edit: EditedLocation }) {
  const device = useDevicePosition();
  const [capturing, setCapturing] = useState(false);
  const stored = placeOf(location);
  // The map reports every tap, so those made without pressing the button first are ignored. One
  // press is good for one tap: the mode ends before the point is sent, and a second tap changes
  // nothing.
  const takeTap = (place: Place) => {
    if (!capturing) return;
    setCapturing(false);
    capture(place);
  };
  // Stored and new place can be on the map together, so the user can compare them before saving.
  return (
    <>
      <MapBoard centre={device.position} zoom={10} zoomControl={false} onTap={takeTap}>
        {stored && <Pin place={stored} title="Stored location" icon={STORED} drops />}
        {newLocation && <Pin place={newLocation} title="New location" drops onMove={capture} />}
        <DevicePin place={device.position} drops />
      </MapBoard>
      <LocateButton {...device} />
      <FloatingButton
        label="Capture location"
        data-entry={NEW_LOCATION}
        icon={MapPinPlus}
        disabled={capturing}
        onClick={() => setCapturing(true)}
      />
      {capturing && (
        <p class="snack" role="status">
          Click anywhere on the map to capture location.
        </p>
      )}
    </>
  );
}
