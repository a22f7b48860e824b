/*
 * Checks that two taps on the upload button lead to one request. The cutting and the crop window
 * are mocked, so the test itself decides when the cutting ends.
 */
import { render } from 'preact';
import { useEffect } from 'preact/hooks';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';
import { ProfilePic } from './profile_pic';

/** Ends the cutting of the picture, which takes a phone its time. */
let cut: (picture: string) => void;

vi.mock('./cropped_picture', () => ({
  croppedPicture: () =>
    new Promise<string>((resolve) => {
      cut = resolve;
    }),
}));
vi.mock('./picture_crop', () => ({
  PictureCrop: ({ onCrop }: { onCrop: (area: object) => void }) => {
    // Reports an area at once, as `upload` refuses to go on without one.
    useEffect(() => onCrop({}), []);
    return null;
  },
}));

test('a second tap while the picture is being cut sends nothing more', async () => {
  const sent = vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({}));
  const page = document.createElement('div');
  act(() => render(<ProfilePic />, page));
  const picker = page.querySelector('input') as HTMLInputElement;
  Object.defineProperty(picker, 'files', { value: [new File(['face'], 'face.jpg')] });
  await act(() => void picker.dispatchEvent(new Event('change', { bubbles: true })));

  const cuts = new Set<typeof cut>();
  // Both clicks come before any cutting ends. If the second starts none, `cut` is still the first
  // resolver and the set holds one entry.
  for (const _ of [1, 2]) {
    await act(() => page.querySelector('button')?.click());
    cuts.add(cut);
  }
  await act(async () => {
    for (const end of cuts) end('data:image/png;base64,AA==');
    // The timer lets the steps between the cut picture and the request run before the count.
    await new Promise((resolve) => setTimeout(resolve));
  });
  expect(sent).toHaveBeenCalledTimes(1);
});
