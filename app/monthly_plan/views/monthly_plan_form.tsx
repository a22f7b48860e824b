/*
 * Ties the general form page to the events of the monthly plan. A subject with a plan is titled by
 * its month and opened by `editPlan`; without one, the page has the general title and
 * `initTakeAction` opens it.
 */
import { CalendarDays } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FormPage } from '../../lib/views/form_page';
import { NoRecord } from '../../lib/views/no_record';
import type { MasterLists } from '../../master/master_lists';
import type { MonthlyPlanState } from '../models/monthly_plan';

const { initTakeAction, editPlan, takeAction } = events.monthlyPlan;

interface Props {
  /**
   * Handed on whole and not just its form, which is absent until one is first opened.
   */
  monthlyPlan: MonthlyPlanState;
  masterStore: MasterLists;
  /** What a new plan is called. */
  title: string;
}

/** The form of one plan. */
export const MonthlyPlanForm = ({ monthlyPlan, masterStore, title }: Props) => (
  <FormPage
    title={({ plan }) => (plan ? String(plan.month) : title)}
    form={monthlyPlan}
    open={({ plan }) => (plan ? BUS.trigger(editPlan, plan) : BUS.trigger(initTakeAction))}
    begin={() => BUS.trigger(initTakeAction)}
    nothing={<NoRecord title={title} icon={CalendarDays} missing="plan" listAddress="/monthly_plan/index" />}
    save={() => BUS.trigger(takeAction)}
    eventRoot={events.monthlyPlan}
    masterStore={masterStore}
  />
);
