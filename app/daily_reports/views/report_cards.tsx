/*
 * Turns each card into a flagged figure: a list of items, a bare title, or a text with its label.
 * The grid is memoised, so a parent that renders again with the same array of cards does not
 * redraw it.
 */
import { memo } from 'preact/compat';
import { isEmpty, recordsIn } from '../../lib/values';
import { FlaggedFigure } from '../../lib/views/figures';
import type { DailyReportCard } from '../models/report_list';

interface Props {
  cards: readonly DailyReportCard[];
}

/** New cards fade in, also in place of others: the key has them drawn afresh. */
export const ReportCards = memo(({ cards }: Props) => (
  <div class="figures report-cards" key={cards}>
    {cards.map((card, place) => (
      <ReportCard key={place} card={card} />
    ))}
  </div>
));

function ReportCard({ card: { label, type, status, text, summary, items } }: { card: DailyReportCard }) {
  // The type is checked first, so a list shows its items whatever its text is.
  if (type === 'list') return <FlaggedFigure title={label} flag={status} items={recordsIn(items)} />;
  // Without a text the summary is left out too.
  if (isEmpty(text)) return <FlaggedFigure title={label} flag={status} />;
  return <FlaggedFigure title={label} flag={status} value={text ?? ''} label={summary ?? ''} />;
}
