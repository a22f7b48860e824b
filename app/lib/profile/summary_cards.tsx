import type { SummaryItem } from '../state_machine/types';
import { decodeHTMLEntity } from '../values';
import { Pair } from '../views/pair';
import { summaryGroups } from './summary_groups';
import './profile.css';

interface Props {
  summary: readonly SummaryItem[] | undefined;
  /** The one tab to show of a profile that has several. */
  tab?: string;
}

/** A profile to be read, with a card for each group. */
export const SummaryCards = ({ summary, tab }: Props) => (
  <>
    {summaryGroups(summary, tab).map(({ tag, items }, place) => (
      <section key={place} class="card">
        {tag && <h2 class="card-head card-title">{tag}</h2>}
        <dl class="card-body">
          {items.map((item, number) => (
            <Item key={number} item={item} />
          ))}
        </dl>
      </section>
    ))}
  </>
);

function Item({ item: { label, value, type } }: { item: SummaryItem }) {
  const name = decodeHTMLEntity(label);
  if (type !== 'image' && type !== 'logo') return <Pair label={name}>{decodeHTMLEntity(value)}</Pair>;
  const picture = <img class="profile-picture" src={value} alt={name} />;
  if (type === 'logo') return <Pair label={name}>{picture}</Pair>;
  return (
    <div class="profile-portrait">
      <dt class="spoken">{name}</dt>
      <dd>{picture}</dd>
    </div>
  );
}
