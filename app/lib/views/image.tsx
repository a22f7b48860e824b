import { X } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { classes } from './classes';
import { Loader } from './loader';
import { usePictureAddress } from './picture_address';
import './image.css';

interface Props {
  /** A file from the phone or an address. Without either, the picture is still on its way. */
  src: string | Blob | undefined;
  /** A large tile takes nearly the whole width, a normal one half of it. */
  size?: 'big';
  /** Names the picture. */
  label?: string;
  toBeHidden?: boolean;
  /** With it the tile offers to take the picture away. */
  removeImage?: () => void;
  onClick?: () => void;
}

/** A tile that shows one picture, with a spinner until it is there. One that does not come shows its name. */
export function Image({ src, size, label = 'Picture', toBeHidden, removeImage, onClick }: Props) {
  const address = usePictureAddress(src);
  const [loaded, setLoaded] = useState<string | undefined>('');
  const loading = loaded !== address;
  const settle = () => setLoaded(address);
  const picture = <img class="tile-picture" src={address} alt={label} onLoad={settle} onError={settle} />;
  return (
    <div class={classes('tile', size, loading && 'loading', toBeHidden && 'hidden')}>
      {onClick ? (
        <button type="button" class="tile-picture" onClick={() => onClick()}>
          {picture}
        </button>
      ) : (
        picture
      )}
      {loading && <Loader />}
      {removeImage && !(loading && address) && (
        <button
          type="button"
          class="tile-remove"
          aria-label={`Remove ${label}`}
          onClick={() => removeImage()}
        >
          <X />
        </button>
      )}
    </div>
  );
}
