import { Percent } from 'lucide-preact';
import { ListHeader } from '../../lib/views/list_header';
import { NoRecord } from '../../lib/views/no_record';
import type { GstNewsState } from '../models/gst_news';
import './gst.css';
import { Info } from './info';

interface Props {
  kind: 'info' | 'image';
  news: GstNewsState;
}

/** What the selected card opens: a list, or a picture. */
export function CardScreen({ kind, news }: Props) {
  const { selectedCard: card } = news.expel;
  if (card?.card_type !== kind) {
    return (
      <NoRecord
        title="GST Updates"
        icon={Percent}
        missing="card"
        listAddress="/gst"
        wayOut="Show the cards"
      />
    );
  }
  return (
    <>
      <ListHeader title={card.label} />
      {kind === 'info' ? (
        <Info list={news.list} loading={news.loading} />
      ) : (
        <main class="page fill">
          <img class="gst-picture" src={card.url} alt={card.label} />
        </main>
      )}
    </>
  );
}
