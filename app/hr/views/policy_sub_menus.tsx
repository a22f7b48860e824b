import { ChevronRight, ScrollText } from 'lucide-preact';
import type { Policy } from '../../context/events/hr';
import { EmptyState } from '../../lib/views/empty_state';
import { openInBrowser } from '../../platform/browser';

/** Where a policy is written down. */
export const PolicySubMenus = ({ policy: { menus } }: { policy: Policy }) => (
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
);
