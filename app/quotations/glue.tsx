import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { QuotationScreens } from './views/quotation_screens';
import { QuotationSearch } from './views/quotation_search';

const ACTIONS = ['index', 'form', 'convert_to_order'];

export const QuotationsView: PageFunction<'quotations'> = (components, props) => {
  const { options, quotations, masterStore } = props;
  const { action = '' } = options;
  if (!ACTIONS.includes(action)) return components;
  const { expel, digest } = quotations.list;
  const bar =
    action === 'index'
      ? { count: expel.totalCount, showCount: true, actionlet: <QuotationSearch {...digest} /> }
      : { hidden: true };
  return [
    ...withSidebar(components, props, bar),
    <QuotationScreens key="quotations" quotations={quotations} options={options} masterStore={masterStore} />,
  ];
};
