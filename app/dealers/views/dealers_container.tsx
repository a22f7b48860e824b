import type { ComponentChild } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { Dealers } from '../models/dealers';
import { AllocationPage } from './allocation_page';
import { DealerActionForm } from './dealer_action_form';
import { DealerCustomers } from './dealer_customers';
import { DealerDashboardCards } from './dealer_dashboard_cards';

interface Props {
  dealers: ReturnType<Dealers['getState']>;
  options: RouteOptions;
  masterStore: MasterLists;
}

/** The screens that the figures lead to. Every other address shows the figures. */
const SCREENS: Readonly<Record<string, (props: Props) => ComponentChild>> = {
  index: ({ dealers, options }) => (
    <DealerCustomers list={dealers.list.expel} subAction={options.subAction} />
  ),
  form: ({ dealers, masterStore }) => <DealerActionForm state={dealers.form} masterStore={masterStore} />,
  allocate_alr: ({ dealers }) => <AllocationPage allocation={dealers.allocation} />,
};

const screenOf = ({ action = '' }: RouteOptions) =>
  Object.hasOwn(SCREENS, action) ? SCREENS[action] : undefined;

export const showsDashboard = (options: RouteOptions): boolean => !screenOf(options);

/** The screen of a dealer's home that the route asks for. */
export function DealersContainer(props: Props) {
  // Whoever comes from another page finds the lists as they are now.
  useLayoutEffect(() => BUS.trigger(events.dealers.flushCache), []);
  const { dealers, options } = props;
  return screenOf(options)?.(props) ?? <DealerDashboardCards cards={dealers.details} />;
}
