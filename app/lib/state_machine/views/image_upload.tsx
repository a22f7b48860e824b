/*
 * Shows a field's pictures as tiles in a folding panel, followed by a tile that opens the file
 * picker. Picking and removing both go through `fileList`, which reports the whole changed list,
 * not the one picture. With `upload_support` 'single' the picker is drawn only while the field has
 * no entry.
 */
import { ImagePlus } from 'lucide-preact';
import { Image } from '../../views/image';
import type { WidgetProps } from '../types';
import { FilePicker, fileList } from './picked_files';
import { PicturePanel } from './picture_panel';

/** Pictures that go to the server with the form, in a panel that folds. */
export function ImageUpload(props: WidgetProps) {
  const { element, object } = props.element;
  const { label, upload_support: support } = object;
  const isSingle = support === 'single';
  // The entries are read from the field's value on each drawing. `remove` takes a place in exactly
  // this list, so the tiles must keep its order.
  const { entries, add, remove } = fileList(props);
  return (
    <PicturePanel heading={label || 'Image Upload'} errorMessages={element.messages}>
      {entries.map((entry, place) => (
        <Image key={place} src={entry} label={`picture ${place + 1}`} removeImage={() => remove(place)} />
      ))}
      {!(isSingle && entries.length > 0) && (
        <FilePicker
          label="Add picture"
          accept="image/*"
          multiple={!isSingle}
          className="tile tile-add"
          onPick={add}
        >
          <ImagePlus />
        </FilePicker>
      )}
    </PicturePanel>
  );
}
