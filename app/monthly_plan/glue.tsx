/*
 * Chooses what the pages of the monthly plan draw: the submitted plans below a title bar for
 * `index`, and the form of one plan, with the sidebar hidden, for `action`. Both take their data
 * from the props and put the elements of `withSidebar` first.
 */
import { Plus } from 'lucide-preact';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { PageFunction } from '../page_function';
import { MonthlyPlanCards } from './views/monthly_plan_cards';
import { MonthlyPlanForm } from './views/monthly_plan_form';
import { openNewPlan } from './views/open_plan';

const TITLE = 'Monthly Plan';

export const MonthlyPlanView: PageFunction<'monthlyPlan'> = (components, props) => {
  const { options, monthlyPlan, masterStore } = props;
  if (options.action === 'index') {
    const bar = (
      <TitleActionBar
        title={TITLE}
        icon={Plus}
        iconLabel="New plan"
        iconAction={openNewPlan}
        analyticsCategory="monthly_plan"
        analyticsAction="index"
      />
    );
    // Siblings in an array need keys, by which Preact tells them apart between two drawings.
    return [
      ...withSidebar(components, props, { title: TITLE, actionlet: bar }),
      <MonthlyPlanCards key="plans" monthlyPlan={monthlyPlan} />,
    ];
  }
  if (options.action === 'action') {
    return [
      ...withSidebar(components, props, { hidden: true }),
      <MonthlyPlanForm key="form" monthlyPlan={monthlyPlan} masterStore={masterStore} title={TITLE} />,
    ];
  }
  // For another action, the components go back as they came.
  return components;
};
