import type { Area } from 'react-easy-crop';

/** Width and height of the crop window, and of the picture that is sent. */
export const CROP_SIZE = 225;

/** The part of the picture as a data address of its own; nothing when the phone can't read the picture. */
export async function croppedPicture(
  picture: string,
  { x, y, width, height }: Area,
): Promise<string | undefined> {
  const whole = new Image();
  whole.src = picture;
  try {
    await whole.decode();
  } catch {
    return undefined;
  }
  const canvas = document.createElement('canvas');
  canvas.width = CROP_SIZE;
  canvas.height = CROP_SIZE;
  canvas.getContext('2d')?.drawImage(whole, x, y, width, height, 0, 0, CROP_SIZE, CROP_SIZE);
  return canvas.toDataURL();
}
