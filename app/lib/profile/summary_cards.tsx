import { Pencil } from 'lucide-preact';
import { currentSession } from '../../context/session';
import type { SummaryItem } from '../state_machine/types';
import { deviceStorage } from '../storage';
import { decodeHTMLEntity } from '../values';
import { EmptyState } from '../views/empty_state';
import { Pair } from '../views/pair';
import { Portrait } from '../views/portrait';
import { summaryGroups } from './summary_groups';
import './profile.css';

interface Props {
  summary: readonly SummaryItem[] | undefined;
  /** The one tab to show of a profile that has several. */
  tab?: string;
  /** Opens the form in which the profile is filled in. */
  edit: () => void;
}

/** A profile to be read, with a card for each group. */
export function SummaryCards({ summary, tab, edit }: Props) {
  const groups = summaryGroups(summary, tab);
  if (groups.length === 0) {
    return (
      <EmptyState icon={Pencil}>
        No details yet
        <button type="button" class="button quiet" onClick={edit}>
          Fill them in
        </button>
      </EmptyState>
    );
  }
  return groups.map(({ tag, items }, place) => (
    <section key={place} class="card">
      {tag && <h2 class="card-head card-title">{tag}</h2>}
      <dl class="card-body">
        {items.map((item, number) => (
          <Item key={number} item={item} />
        ))}
      </dl>
    </section>
  ));
}

function Item({ item: { label, value, type } }: { item: SummaryItem }) {
  const name = decodeHTMLEntity(label);
  switch (type) {
    case 'image':
      return (
        <div class="profile-portrait">
          <dt class="spoken">{name}</dt>
          <dd>
            <Portrait class="profile-picture" address={value} name={nameOfUser()} alt={name} />
          </dd>
        </div>
      );
    case 'logo':
      return (
        <Pair label={name}>
          <img class="profile-picture" src={value} alt={name} />
        </Pair>
      );
    default:
      return <Pair label={name}>{decodeHTMLEntity(value)}</Pair>;
  }
}

/** Every profile is that of the user, or of the employee whom the user acts as. */
const nameOfUser = (): string =>
  currentSession()?.impersonatedUser || deviceStorage.getItem('fieldDesk.name') || '';
