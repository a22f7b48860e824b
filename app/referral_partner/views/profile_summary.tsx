import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import type { SummaryItem } from '../../lib/state_machine/types';
import { decodeHTMLEntity } from '../../lib/values';
import { Pair } from '../../lib/views/pair';
import type { ProfileState } from '../models/profile_action';
import { ProfileTabs, tabToShow } from './profile_tabs';
import { summaryGroups } from './summary_groups';
import './profile.css';

/** The profile to be read. */
export function PartnerProfileSummary({ profile: { actionable, tab } }: { profile: ProfileState }) {
  const active = tabToShow('summary', tab);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <ProfileTabs active={active} />
      <div key={active} class="infinite-scroll cards">
        {summaryGroups(actionable?.formSummary, active).map(({ tag, items }, place) => (
          <section key={place} class="card">
            {tag && <h2 class="card-head card-title">{tag}</h2>}
            <dl class="card-body">
              {items.map((item, number) => (
                <Item key={number} item={item} />
              ))}
            </dl>
          </section>
        ))}
      </div>
    </main>
  );
}

function Item({ item: { label, value, type } }: { item: SummaryItem }) {
  const name = decodeHTMLEntity(label);
  if (type !== 'image' && type !== 'logo') return <Pair label={name}>{decodeHTMLEntity(value)}</Pair>;
  const picture = <img class="profile-picture" src={value} alt={name} />;
  if (type === 'logo') return <Pair label={name}>{picture}</Pair>;
  return <dd class="profile-portrait">{picture}</dd>;
}
