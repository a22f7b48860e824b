import { isEmpty, recordsIn } from '../../lib/values';
import { FigureValue, QualityFlag } from '../../lib/views/figures';

/** What a tap on a figure reports: which figure it was, in the fields that the card names. */
type CardSubmission = Readonly<Record<string, unknown>>;

interface CardItem {
  readonly id: string | number;
  readonly label: string;
  readonly value: string | number;
  readonly sub_label?: string;
}

export interface SummaryCard {
  /** "highlight" shows one figure, "list" several. Another type shows the title alone. */
  readonly type: string;
  readonly root_label: string;
  /** "R", "A" or "G". */
  readonly status?: string | null;
  readonly text?: string | number | null;
  readonly summary?: string | null;
  readonly items?: readonly CardItem[] | null;
  /** What is reported with every figure, and the field that gets the figure's id. */
  readonly key?: CardSubmission | null;
  readonly item_key?: string;
}

export interface CardProps {
  card: SummaryCard;
  color?: string;
  index: number;
  submitAttributes: Pick<SummaryCard, 'key' | 'item_key'>;
  onClick?: (submission: CardSubmission) => void;
}

export const KitCardFactory = {
  cardFor(props: CardProps) {
    switch (props.card.type) {
      case 'highlight':
        return <HighlightCard {...props} />;
      case 'list':
        return <ListCard {...props} />;
      default:
        return null;
    }
  },
};

const HighlightCard = ({ card: { status, text, summary } }: CardProps) => (
  <>
    <QualityFlag flag={status} />
    {!isEmpty(text) && (
      <>
        <FigureValue>{text ?? ''}</FigureValue>
        <span class="figure-label">{summary}</span>
      </>
    )}
  </>
);

function ListCard({ card: { status, items, root_label }, submitAttributes, onClick }: CardProps) {
  const figures = recordsIn<CardItem>(items);
  const report = ({ id, sub_label }: CardItem) => {
    const { key, item_key } = submitAttributes;
    onClick?.({ ...key, ...(item_key && { [item_key]: id }), label: [sub_label, root_label] });
  };
  return (
    <>
      <QualityFlag flag={status} />
      <div class="figure-tiles">
        {figures.map((item, place) => (
          <button
            key={place}
            type="button"
            class="figure-tile"
            style={{ width: tileWidth(place, figures.length) }}
            onClick={(tap) => {
              tap.stopPropagation();
              report(item);
            }}
          >
            <b>{item.value}</b>
            {item.label}
          </button>
        ))}
      </div>
    </>
  );
}

/** Six and seven figures take two rows. More find their own places. */
function tileWidth(place: number, count: number): string | undefined {
  if (count > 7) return undefined;
  const inRow = count < 6 ? count : count === 7 && place < 4 ? 4 : 3;
  return `${100 / inRow}%`;
}
