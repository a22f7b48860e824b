import { type Answer, askPhone } from './answer';
import { pickFiles } from './files';

/** The data address of a JPEG, which the phone takes its time to read. */
export type ComingPicture = Promise<Answer<string>>;

const AS_BASE64 = 0;

const phoneCamera = () => navigator.camera;

/**
 * Has the user take a picture, and hands it over while it is still on its way. The quality goes from 0 to 100. Without
 * the phone's camera the user picks a picture, which is turned into what the camera would give.
 */
export async function takePicture(quality: number, take: (picture: ComingPicture) => void): Promise<void> {
  if (phoneCamera()) return take(photo(quality));
  const [file] = await pickFiles({ accept: 'image/*', capture: true });
  if (file) take(asPhoto(file, quality));
}

const photo = (quality: number): ComingPicture =>
  askPhone(phoneCamera, (camera, done, fail) =>
    camera.getPicture((base64) => done(`data:image/jpeg;base64,${base64}`), fail, {
      quality,
      destinationType: AS_BASE64,
    }),
  );

async function asPhoto(file: File, quality: number): ComingPicture {
  try {
    const picture = await createImageBitmap(file);
    const canvas = document.createElement('canvas');
    canvas.width = picture.width;
    canvas.height = picture.height;
    canvas.getContext('2d')?.drawImage(picture, 0, 0);
    return { ok: true, value: canvas.toDataURL('image/jpeg', quality / 100) };
  } catch {
    return { ok: false, reason: 'This file is not a picture.' };
  }
}
