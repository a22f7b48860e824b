/*
 * Chooses what the quotations page shows for an action. `index` gives the list with its count and
 * search, `form` and `convert_to_order` give the same form on different state, and for another
 * action the components come back unchanged.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { QuotationForm } from './views/quotation_form';
import { QuotationListScreen } from './views/quotation_list_screen';
import { QuotationSearch } from './views/quotation_search';

export const QuotationsView: PageFunction<'quotations'> = (components, props) => {
  const { options, quotations, masterStore } = props;
  const { action, subAction } = options;
  const { expel, digest } = quotations.list;
  if (action === 'index') {
    return [
      ...withSidebar(components, props, {
        count: expel.totalCount,
        showCount: true,
        actionlet: <QuotationSearch {...digest} />,
      }),
      <QuotationListScreen key="quotations" list={expel} subAction={subAction} />,
    ];
  }
  // Decides both the form's state and its `key`, so switching between the two actions mounts a new
  // form instead of reusing the old one.
  const isConversion = action === 'convert_to_order';
  if (!isConversion && action !== 'form') return components;
  return [
    ...withSidebar(components, props, { hidden: true }),
    <QuotationForm
      key={action}
      state={isConversion ? quotations.convert_to_order : quotations.action}
      isConversion={isConversion}
      masterStore={masterStore}
    />,
  ];
};
