export type FileRequest = {
  /** Which files are offered, such as "image/*". */
  accept?: string;
  multiple?: boolean;
  /** Opens the camera in its place, where a browser can. */
  capture?: boolean;
};

let endEarlierPick = () => {};

/** The files that the user picks; none when the picker is closed without a choice. */
export function pickFiles({
  accept = '',
  multiple = false,
  capture = false,
}: FileRequest = {}): Promise<File[]> {
  endEarlierPick();
  return new Promise((resolve) => {
    const input = document.createElement('input');
    const end = () => {
      input.remove();
      resolve([...(input.files ?? [])]);
    };
    // Old web views don't tell that their picker was closed; the next pick then ends this one.
    endEarlierPick = end;
    Object.assign(input, { type: 'file', accept, multiple, hidden: true });
    if (capture) input.setAttribute('capture', 'environment');
    input.addEventListener('change', end);
    input.addEventListener('cancel', end);
    document.body.append(input);
    input.click();
  });
}
