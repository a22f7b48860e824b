/*
 * Shows the picked files as removable tiles, followed by a picker for more images. It keeps no
 * state: adding and removing both build a new array for `onChange`, and the tiles change when the
 * parent passes that array back.
 */
import { Plus } from 'lucide-preact';
import { FilePicker } from '../lib/state_machine/views/picked_files';
import { Image } from '../lib/views/image';

interface Props {
  attachments: readonly File[];
  /**
   * Gets the whole new list, not the difference. Files are removed by identity, so another file of
   * the same name stays.
   */
  onChange: (attachments: readonly File[]) => void;
}

/** The pictures that go along with a report. */
export const Attachments = ({ attachments, onChange }: Props) => (
  <div class="field">
    <span class="caption">Attachments:</span>
    <div class="tiles">
      {attachments.map((attachment, place) => (
        <Image
          key={place}
          src={attachment}
          label={attachment.name}
          removeImage={() => onChange(attachments.filter((kept) => kept !== attachment))}
        />
      ))}
      <FilePicker
        className="tile tile-add"
        label="Add attachments"
        accept="image/*"
        multiple
        onPick={(files) => onChange([...attachments, ...files])}
      >
        <Plus />
      </FilePicker>
    </div>
  </div>
);
