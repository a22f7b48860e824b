import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { trackEvent } from '../../lib/analytics';
import { fieldsOn } from '../../lib/state_machine/missing';
import type { FormState } from '../../lib/state_machine/types';
import { Tabs } from '../../lib/views/tabs';

/** The definition of each field, and each line of the summary, says on which of them it stands. */
const PROFILE_TABS = [
  { id: 'business_info', label: 'Business' },
  { id: 'more_info', label: 'More Info' },
  { id: 'bank_info', label: 'Bank Details' },
] as const;

/** The tab that each screen showed last. It is open again after the profile was saved. */
const lastShown = { form: 'business_info', summary: 'business_info' };

export function tabToShow(screen: keyof typeof lastShown, chosen: string | null): string {
  lastShown[screen] = chosen ?? lastShown[screen];
  return lastShown[screen];
}

interface Props {
  active: string;
  /** While the profile is filled in. */
  form?: FormState;
}

export const ProfileTabs = ({ active, form }: Props) => (
  <Tabs<string>
    tabs={PROFILE_TABS.map((tab) => ({ ...tab, missing: form && fieldsOn(tab.id, form).missing }))}
    form={form?.key}
    active={active}
    onSelect={select}
  />
);

function select(tab: string): void {
  trackEvent('referral_partner', `/profile/${tab}`);
  BUS.trigger(events.referralPartner.updateTab, tab);
}
