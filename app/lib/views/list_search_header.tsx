import { useEffect } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import { BackIcon, Bar } from './bar';
import { SearchBar } from './search_bar';

interface Props {
  title?: string;
  /** The list's state, of which the bar shows the search text. */
  details: { readonly searchTerm?: string | null };
  eventRoot?: { readonly updateSearchTerm: EventName<[term: string]> };
}

/** The bar of a list that can be searched: back, and a title that turns into a search box. */
export function ListSearchHeader({ title, details, eventRoot = events.hr.placements }: Props) {
  const search = (term: string | null) => BUS.trigger(eventRoot.updateSearchTerm, term ?? '');
  // A list opens without a search, and its model loads it on this.
  useEffect(() => search(null), []);
  return (
    <Bar start={<BackIcon />}>
      <SearchBar
        title={title}
        searchTerm={details.searchTerm ?? ''}
        search={search}
        minChar={3}
        startsClosed
      />
    </Bar>
  );
}
