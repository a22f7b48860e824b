interface Props {
  names: readonly (string | null | undefined)[];
}

/** Names the customers above a form whose title only says what there is to do. */
export function Visited({ names }: Props) {
  const known = [...new Set(names.filter(Boolean))];
  return known.length > 0 ? <h2 class="cards-head">{known.join(', ')}</h2> : null;
}
