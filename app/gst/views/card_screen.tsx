/*
 * Shows the selected card as a list or as a picture, depending on the `kind` of the page. Without
 * a fitting card it shows a note with a way to the cards instead.
 */
import { Percent } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ListHeader } from '../../lib/views/list_header';
import { NoRecord } from '../../lib/views/no_record';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { GstNewsState } from '../models/gst_news';
import './gst.css';
import { Info } from './info';

interface Props {
  kind: 'info' | 'image';
  news: GstNewsState;
}

/** What the selected card opens: a list, or a picture. */
export function CardScreen({ kind, news }: Props) {
  const { selectedCard } = news.expel;
  // A card of the other type counts as none: with an "image" card selected, the "info" page has
  // nothing in hand.
  const inHand = selectedCard?.card_type === kind ? selectedCard : null;
  // A card handed back by the hook goes through the bus, so that the model holds it again as the
  // selected one.
  const card = useRecordOfPage({ subject: inHand }, (before) =>
    BUS.trigger(events.gst.updateSelectedCard, before),
  );
  if (!card) {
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
