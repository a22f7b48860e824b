import { useLayoutEffect, useState } from 'preact/hooks';

/** Where the page finds a picture. A file from the phone has an address for as long as it is shown. */
export function usePictureAddress(picture: string | Blob | undefined): string | undefined {
  const [address, setAddress] = useState<string>();
  useLayoutEffect(() => {
    if (!(picture instanceof Blob)) return;
    const temporary = URL.createObjectURL(picture);
    setAddress(temporary);
    return () => {
      URL.revokeObjectURL(temporary);
      setAddress(undefined);
    };
  }, [picture]);
  return picture instanceof Blob ? address : picture;
}
