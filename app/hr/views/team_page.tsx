/*
 * Shows the team in sections, under a header with search and refresh. Header and page are separate
 * components that share no local state: the header sends search and refresh events, and the page
 * draws whatever sections come back in the team prop.
 */
import { RefreshCw, Users } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BackIcon, Bar } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { RowBlocks } from '../../lib/views/row_blocks';
import { SearchBar } from '../../lib/views/search_bar';
import type { HubList, TeamSection } from '../models/hub';
import { EmployeeRow } from './employee_row';
import { HubRows } from './hub_rows';

const { teamPage } = events.hr;
const load = () => BUS.trigger(teamPage.load);
/**
 * The text goes to the model, so the filtering does not happen in these views.
 */
const search = (text: string | null) => BUS.trigger(teamPage.search, text);

export const TeamPageHeader = ({ searchTerm }: { searchTerm: string | null }) => (
  <Bar start={<BackIcon />}>
    <SearchBar
      title="Team"
      searchTerm={searchTerm ?? ''}
      search={search}
      minChar={1}
      moreActions={
        <BarIcon
          label="Refresh"
          icon={RefreshCw}
          data-ga-category="hr"
          data-ga-action="/team/refresh"
          onClick={() => BUS.trigger(teamPage.refresh)}
        />
      }
    />
  </Bar>
);

/** The colleagues, by section, and how to reach them. */
export function TeamPage({ team }: { team: HubList<TeamSection> }) {
  // Loads once on mount; the button in the header sends refresh, an event of its own.
  useEffect(load, []);
  return (
    <main class="page fill">
      <HubRows list={team} load={load} empty="No Team details yet!" icon={Users}>
        {(sections) => sections.map((section, place) => <Section key={place} section={section} />)}
      </HubRows>
    </main>
  );
}

/**
 * Memoised, so a section is drawn again only when it is a different object; changing one in place
 * would not show. Without a tag the whole heading is left out, including the mail address.
 */
const Section = memo(({ section: { tag, team_mail, items } }: { section: TeamSection }) => (
  <section>
    {tag && (
      <h2 class="group-head">
        {tag}
        {team_mail && <span class="team-mail"> [{team_mail}]</span>}
      </h2>
    )}
    <RowBlocks rows={items}>{(employee) => <EmployeeRow employee={employee} />}</RowBlocks>
  </section>
));
