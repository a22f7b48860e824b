import { type Answer, askPhone } from './answer';
import { pickFiles } from './files';

const AS_BASE64 = 0;

const phoneCamera = () => navigator.camera;

/** Takes a picture, as the data address of a JPEG. The quality goes from 0 to 100. */
export async function takePicture(quality: number): Promise<Answer<string>> {
  if (!phoneCamera()) return pickPicture(quality);
  return askPhone(phoneCamera, (camera, done, fail) =>
    camera.getPicture((base64) => done(`data:image/jpeg;base64,${base64}`), fail, {
      quality,
      destinationType: AS_BASE64,
    }),
  );
}

/** Without the phone's camera the user picks a picture, which is turned into what the camera would give. */
async function pickPicture(quality: number): Promise<Answer<string>> {
  const [file] = await pickFiles({ accept: 'image/*', capture: true });
  if (!file) return { ok: false, reason: 'No picture was taken.' };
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
