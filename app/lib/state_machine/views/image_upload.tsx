import { ImagePlus } from 'lucide-preact';
import { useLayoutEffect, useState } from 'preact/hooks';
import { Image } from '../../views/image';
import type { WidgetProps } from '../types';
import { type FileEntry, FilePicker, fileList } from './picked_files';
import { PicturePanel } from './picture_panel';

/** Pictures that go to the server with the form, in a panel that folds. */
export function ImageUpload(props: WidgetProps) {
  const { element, object } = props.element;
  const { label, upload_support: support } = object;
  const isSingle = support === 'single';
  const { entries, add, remove } = fileList(props);
  return (
    <PicturePanel heading={label || 'Image Upload'} errorMessages={element.messages}>
      {entries.map((entry, place) => (
        <Picture key={place} entry={entry} number={place + 1} remove={() => remove(place)} />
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

function Picture({ entry, number, remove }: { entry: FileEntry; number: number; remove: () => void }) {
  const address = useAddress(entry);
  return address && <Image src={address} label={`picture ${number}`} removeImage={remove} />;
}

/** Where the page finds a picture. One from the phone has an address for as long as it is shown. */
function useAddress(entry: FileEntry): string | undefined {
  const [address, setAddress] = useState<string>();
  useLayoutEffect(() => {
    if (typeof entry === 'string') return setAddress(entry);
    const temporary = URL.createObjectURL(entry);
    setAddress(temporary);
    return () => URL.revokeObjectURL(temporary);
  }, [entry]);
  return address;
}
