/*
 * Picks the views of the plan by the action of the route and adds them to the components already
 * there. State comes in with the props and is handed down, and none is kept here. The three list
 * pages get a bar with a title and an actionlet of their own, the two forms are drawn with the
 * sidebar hidden, and the remaining pages do without withSidebar.
 */
import type { ComponentChild } from 'preact';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { LatestReleasesHeader } from '../lib/views/latest_releases_header';
import type { PageFunction, PageProps } from '../page_function';
import { ActivityHeader } from './views/lists/activity_header';
import { ContainerHeader } from './views/lists/container_header';
import { PlanContainer } from './views/lists/plan_container';
import { ActivityEntryForm } from './views/page/activity_entry_form';
import { GroupedPendingReminders } from './views/page/grouped_pending_reminders';
import { GroupedReminders } from './views/page/grouped_reminders';
import { PlanTaskList } from './views/page/plan_task_list';
import { SlotForm } from './views/page/slot_form';
import './views/plan.css';

type Props = PageProps<'tomorrowPlan'>;

export const TomorrowPlanView: PageFunction<'tomorrowPlan'> = (components, props) => {
  const { options, tomorrowPlan: details, masterStore } = props;
  const { action, subAction, purpose } = options;
  switch (action) {
    case 'home':
      return [
        ...withBar(components, props, <ContainerHeader />),
        <PlanContainer key="tomorrow_plan" details={details} />,
      ];
    // The same PlanContainer serves three pages. Their keys differ, so Preact mounts it anew on
    // the way from one to another and carries no local state across.
    case 'submitted_plan':
      return [
        ...withBar(components, props, <ActivityHeader />),
        <PlanContainer key="submitted_plan" details={details} purpose="submitted_plan" />,
      ];
    // The action and the purpose have different names here: the route says 'joint_notifications',
    // the views are told 'joint_activity'.
    case 'joint_notifications':
      return [
        ...withBar(components, props, <ActivityHeader purpose="joint_activity" />),
        <PlanContainer key="joint_activity" details={details} purpose="joint_activity" />,
      ];
    // The key of the form contains subAction, so a change of it mounts a new SlotForm instead of
    // updating the one on screen.
    case 'action':
      return [
        ...withSidebar(components, props, { hidden: true }),
        <SlotForm
          key={`form ${subAction}`}
          details={details}
          routingOpts={options}
          masterStore={masterStore}
        />,
      ];
    case 'next_action':
      return [
        ...withSidebar(components, props, { hidden: true }),
        <ActivityEntryForm key="outcome" activity={details.activity} masterStore={masterStore} />,
      ];
    case 'tasks':
      return [
        ...components,
        <LatestReleasesHeader key="header" title="Create Plan" />,
        <PlanTaskList key="tasks" tasks={details.tasks} purpose={purpose} />,
      ];
    case 'grouped_reminders':
      return [...components, <GroupedReminders key="reminders" details={details} purpose={purpose} />];
    case 'pending_reminders':
      return [
        ...components,
        <GroupedPendingReminders key="pending" tasks={details.tasks} purpose={purpose} />,
      ];
    // An unknown action adds no view. The caller still gets a new array, as in the other cases.
    default:
      return [...components];
  }
};

const withBar = (components: ComponentChild[], props: Props, actionlet: ComponentChild) =>
  withSidebar(components, props, { title: 'Tomorrow Plan', actionlet });
