/*
 * Takes a picked file to a saved profile picture. The file becomes an address for the crop window,
 * which reports the chosen area; on upload that area is cut out and posted, and after a successful
 * save two events announce the new picture. `loading` covers both the cutting and the saving, and
 * disables the button meanwhile.
 */
import { useRef, useState } from 'preact/hooks';
import type { Area } from 'react-easy-crop';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { userBus } from '../context/present_user';
import { classes } from '../lib/views/classes';
import { Loader } from '../lib/views/loader';
import { usePictureAddress } from '../lib/views/picture_address';
import { write } from '../mixins/write';
import { croppedPicture } from './cropped_picture';
import { PictureCrop } from './picture_crop';
import './profile_pic.css';

/** Lets employees set the picture that the side menu shows. */
export function ProfilePic() {
  const [loading, setLoading] = useState(false);
  const [file, setFile] = useState<File>();
  const picture = usePictureAddress(file);
  // A ref is enough, because a report from the crop window changes nothing on the screen and needs
  // no render.
  const area = useRef<Area>(undefined);

  const pick = (picked: File | undefined) => {
    // A change without a file leaves the earlier picture and its area in place.
    if (!picked) return;
    // An area measured on the earlier picture would cut the wrong part of this one if the upload
    // came before the next report.
    area.current = undefined;
    setFile(picked);
  };
  const refuse = () => {
    setFile(undefined);
    BUS.trigger(events.ui.alert, 'This file is not a picture.', 'Info');
  };
  const upload = async () => {
    // Set before the cutting, which comes ahead of `write` and its own hold on `busy`.
    setLoading(true);
    // Without a picture or an area this is falsy, and nothing is posted.
    const cropped = picture && area.current && (await croppedPicture(picture, area.current));
    if (!cropped) {
      setLoading(false);
      BUS.trigger(events.ui.alert, 'Please choose your profile image and upload.', 'Info');
      return;
    }
    const saved = await write(userBus(), '/service/savepersonaldetails.php?purpose=lumora', {
      form: new URLSearchParams({ image: cropped }),
      busy: setLoading,
      done: 'Profile picture updated successfully.',
    });
    if (saved.ok) showNewPicture();
  };

  return (
    <>
      {loading && <Loader saving />}
      <main class="page cards">
        <div class="crop-area">
          <div class="crop-frame">
            {picture && (
              <PictureCrop
                key={picture}
                picture={picture}
                onRefuse={refuse}
                onCrop={(cropped) => {
                  area.current = cropped;
                }}
              />
            )}
          </div>
        </div>
        <label>
          <span class="caption">Select Image:</span>
          <input
            class="picture-picker"
            type="file"
            accept="image/*"
            onChange={({ currentTarget }) => pick(currentTarget.files?.[0])}
          />
        </label>
        <button
          type="button"
          class={classes('button', loading && 'disabled')}
          disabled={loading}
          onClick={upload}
        >
          Upload Image
        </button>
      </main>
    </>
  );
}

function showNewPicture(): void {
  BUS.trigger(events.ui.profileUpdate);
  BUS.trigger(events.ui.showSidebar);
}
