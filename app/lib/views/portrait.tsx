import { useState } from 'preact/hooks';
import { initials } from '../initials';
import { classes } from './classes';
import './portrait.css';

interface Props {
  address: string | null | undefined;
  /** Whose picture it is. */
  name: string;
  /** The colour of the initials, as the style sheets name it. */
  tint?: string;
  /** Said in place of the picture, where its name doesn't stand beside it. */
  alt?: string;
  /** How the picture is shown, where that isn't in a circle. */
  class?: string;
  loading?: 'lazy';
}

/** Somebody's picture, or the initials where none comes. */
export function Portrait({ address, name, tint, alt = '', class: style = 'avatar large', loading }: Props) {
  const [missing, setMissing] = useState<typeof address>();
  if (!address || missing === address) {
    return (
      <span class={classes('avatar large', tint)} aria-hidden="true">
        {initials(name)}
      </span>
    );
  }
  return <img class={style} src={address} alt={alt} loading={loading} onError={() => setMissing(address)} />;
}
