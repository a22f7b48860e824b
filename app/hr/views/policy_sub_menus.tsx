/*
 * Shows the links of the selected policy, each opening in the browser. With no policy to show, the
 * list of policies is drawn in its place, and a tap there can select one by event.
 */
import { ChevronRight, ScrollText } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Policy } from '../../context/events/hr';
import { EmptyState } from '../../lib/views/empty_state';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { openInBrowser } from '../../platform/browser';
import type { HubList } from '../models/hub';
import { Policies } from './policies';

interface Props {
  selected: Policy | null;
  /** They stand here until one of them is chosen. */
  policies: HubList<Policy>;
}

/** Where a policy is written down. */
export function PolicySubMenus({ selected, policies }: Props) {
  // An earlier policy of this page is selected again through the same event that a tap on its tile
  // sends.
  const policy = useRecordOfPage({ subject: selected }, (before) =>
    BUS.trigger(events.hr.policies.update, before),
  );
  // Must stay below the hook, which has to run at every drawing.
  if (!policy) return <Policies policies={policies} />;
  // Menus can be missing, which is treated like an empty list. Inside the map below, label means
  // that of the link, not this one of the policy.
  const { label, menus } = policy;
  return (
    <>
      <LatestReleasesHeader title={label} />
      <main class="page">
        {!menus?.length && <EmptyState icon={ScrollText}>No Policies added yet!</EmptyState>}
        <ul>
          {menus?.map(({ label, link }, place) => (
            <li key={place} class="row policy-link">
              <button type="button" class="row-text" onClick={() => openInBrowser(link)}>
                <span class="row-title">{label}</span>
              </button>
              <ChevronRight />
            </li>
          ))}
        </ul>
      </main>
    </>
  );
}
