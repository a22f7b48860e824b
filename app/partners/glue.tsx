/*
 * Chooses between the three screens of the partners feature by the action of the route. The
 * employee list comes with the side menu, its count and its header, while the two forms are added
 * to the components as they are. Each screen gets its own part of the partners state, and the
 * forms also get the master lists.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { PartnersEmployees } from './views/partners_employees';
import { PartnersEmployeesEditForm } from './views/partners_employees_edit_form';
import { PartnersEmployeesHeader } from './views/partners_employees_header';
import { PartnersOrdersForm } from './views/partners_orders_form';

export const PartnersView: PageFunction<'partners'> = (components, props) => {
  const { options, partners, masterStore } = props;
  if (options.action === 'employees_index') {
    const { partners_employees_list: list } = partners;
    return [
      ...withSidebar(components, props, {
        count: list.totalCount,
        showCount: true,
        actionlet: <PartnersEmployeesHeader />,
      }),
      <PartnersEmployees key="employees" list={list} subAction={options.subAction} />,
    ];
  }
  // Any action other than the two for employees ends at the order form, so a new screen needs its
  // own case before this.
  const form =
    options.action === 'employees_edit' ? (
      <PartnersEmployeesEditForm
        key="employee"
        state={partners.partners_employees_edit}
        masterStore={masterStore}
      />
    ) : (
      <PartnersOrdersForm key="order" state={partners.orders} masterStore={masterStore} />
    );
  return [...components, form];
};
