/*
 * Lists the company's policies as tiles and decides where each one leads. The list is fetched on
 * mount and again on retry. A policy with exactly one link opens it in the browser, while others
 * are stored as the selected policy and shown on the page of sub menus.
 */
import { BookText, FileText, ScrollText } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Policy } from '../../context/events/hr';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { openInBrowser } from '../../platform/browser';
import type { HubList } from '../models/hub';
import { HubRows } from './hub_rows';

const load = () => BUS.trigger(events.hr.policies.fetch);

/** The rules of the company. One that is written in a single place opens there. */
export function Policies({ policies }: { policies: HubList<Policy> }) {
  useEffect(load, []);
  // The null placeholder is deliberate in its effect: HubRows falls back to skeleton rows only for
  // undefined, so here just the loader shows while the tiles are awaited.
  return (
    <>
      <LatestReleasesHeader title="Policies" />
      <main class="page fill">
        <HubRows
          list={policies}
          load={load}
          empty="No Policies added yet!"
          icon={ScrollText}
          placeholder={null}
        >
          {(rows) => (
            <ul class="hub policies">
              {rows.map((policy, place) => (
                <li key={place}>
                  <PolicyTile policy={policy} />
                </li>
              ))}
            </ul>
          )}
        </HubRows>
      </main>
    </>
  );
}

function PolicyTile({ policy }: { policy: Policy }) {
  const [only, ...others] = policy.menus ?? [];
  // One menu makes this true; two make it false, and so does none or a missing list, which leads
  // to a page saying that there is nothing yet.
  const isSingle = only !== undefined && others.length === 0;
  const open = () => {
    if (isSingle) return openInBrowser(only.link);
    // Has to come before the route, as the page opened next draws the selected policy.
    BUS.trigger(events.hr.policies.update, policy);
    BUS.trigger(events.ui.route, '/hr/policies/sub_menus');
  };
  return (
    <button type="button" class="hub-tile" data-ga-category="HR" data-ga-action="/Policies" onClick={open}>
      {isSingle ? <FileText /> : <BookText />}
      {policy.label}
    </button>
  );
}
