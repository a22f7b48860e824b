/*
 * Draws the leads that were saved offline for `index`, and the form of a lead for any other
 * action. The header and the form share the same `actionable`, so both show one state.
 */
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { BackIcon } from '../lib/views/bar';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { PageFunction } from '../page_function';
import { NewLeadForm } from './views/new_lead_form';
import { NewLeadHeader } from './views/new_lead_header';
import { OfflineLeads } from './views/offline_leads';

export const NewLeadView: PageFunction<'new_lead'> = (components, props) => {
  const { options, masterStore } = props;
  // `offlineLeads` and `failedToSync` are separate lists: the page of offline leads gets both, and
  // the form page needs just their lengths.
  const { actionable, offlineLeads, failedToSync, onTheirWay } = props.new_lead;
  if (options.action === 'index') {
    return [
      ...withSidebar(components, props, { actionlet: <OfflineLeadsHeader /> }),
      <OfflineLeads
        key="offline_leads"
        offlineLeads={offlineLeads}
        failedToSync={failedToSync}
        onTheirWay={onTheirWay}
      />,
    ];
  }
  // The count takes in both lists: 2 leads in `offlineLeads` and 1 in `failedToSync` give 3. What
  // is `onTheirWay` isn't added to it.
  return [
    ...withSidebar(components, props, {
      actionlet: <NewLeadHeader form={actionable} />,
      count: offlineLeads.length + failedToSync.length,
      showCount: true,
    }),
    <NewLeadForm
      key="new_lead"
      tab={options.tab}
      isFromCallHistory={options.call_history}
      form={actionable}
      masterStore={masterStore}
    />,
  ];
};

/**
 * Its action triggers `refreshList`, which has the lists drawn again and then hands the offline
 * leads to the model to be synced.
 */
const OfflineLeadsHeader = () => (
  <>
    <BackIcon />
    <TitleActionBar
      title="Offline Saved Leads"
      iconAction={() => BUS.trigger(events.new_lead.refreshList)}
      analyticsCategory="offline_leads"
    />
  </>
);
