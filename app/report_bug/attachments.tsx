import { Plus } from 'lucide-preact';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { FilePicker } from '../lib/state_machine/views/picked_files';
import { Image } from '../lib/views/image';
import { readAsDataUrl } from '../platform/files';

export interface Attachment {
  /** The picture as a data address, to show it. */
  readonly src: string;
  readonly file: File;
}

interface Props {
  attachments: readonly Attachment[];
  onAdd: (attachment: Attachment) => void;
  onRemove: (attachment: Attachment) => void;
}

/** The pictures that go along with a report. */
export function Attachments({ attachments, onAdd, onRemove }: Props) {
  const add = async (files: readonly File[]) => {
    for (const file of files) {
      const picture = await readAsDataUrl(file);
      if (picture.ok) onAdd({ src: picture.value, file });
      else BUS.trigger(events.ui.alert, `Could not read ${file.name}.`, 'Info');
    }
  };
  return (
    <div class="field">
      <span class="caption">Attachments:</span>
      <div class="tiles">
        {attachments.map((attachment, place) => (
          <Image
            key={place}
            src={attachment.src}
            label={attachment.file.name}
            removeImage={() => onRemove(attachment)}
          />
        ))}
        <FilePicker className="tile tile-add" label="Add attachments" accept="image/*" multiple onPick={add}>
          <Plus />
        </FilePicker>
      </div>
    </div>
  );
}
