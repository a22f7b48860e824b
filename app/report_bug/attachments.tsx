import { Plus } from 'lucide-preact';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { Image } from '../lib/views/image';
import { readAsDataUrl } from '../platform/files';
import './report_bug.css';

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
  const add = async (picker: HTMLInputElement) => {
    const files = [...(picker.files ?? [])];
    // So that a picture that was removed can be picked again.
    picker.value = '';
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
        <label class="file-picker tile tile-add" data-ga-category="report_bug" data-ga-action="attachments">
          <Plus />
          <input
            type="file"
            accept="image/*"
            multiple
            aria-label="Add attachments"
            onChange={({ currentTarget }) => add(currentTarget)}
          />
        </label>
      </div>
    </div>
  );
}
