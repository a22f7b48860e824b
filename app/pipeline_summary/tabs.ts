import type { PipelineTab } from '../context/events/pipeline_summary';

/** Whose prospects they are, in the order in which they stand side by side. */
export const TABS: readonly { readonly id: PipelineTab; readonly label: string }[] = [
  { id: 'independent', label: 'Independent' },
  { id: 'hq', label: 'HQ' },
  { id: 'partner', label: 'Partner' },
];

/** The address of a tab's cards. What they lead to stands below it. */
export const addressOf = (tab: PipelineTab): string => `/pipeline_summary/${tab}`;
