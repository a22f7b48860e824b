import { useRef } from 'preact/hooks';
import type { MasterLists } from '../../master/master_lists';
import type { RouteOptions } from '../../routes';
import type { Quotations } from '../models/quotations';
import type { KeptPlace } from './list_place';
import { QuotationForm } from './quotation_form';
import { QuotationListScreen } from './quotation_list_screen';

interface Props {
  quotations: ReturnType<Quotations['getState']>;
  options: RouteOptions;
  masterStore: MasterLists;
}

/** The list of quotations, or the form that one of them has led to. The way back leads to the same place in the list. */
export function QuotationScreens({ quotations, options, masterStore }: Props) {
  const { action, subAction } = options;
  const place: KeptPlace = useRef(undefined);
  if (action === 'index') {
    return <QuotationListScreen list={quotations.list.expel} subAction={subAction} place={place} />;
  }
  const isConversion = action === 'convert_to_order';
  return (
    <QuotationForm
      key={action}
      state={isConversion ? quotations.convert_to_order : quotations.action}
      isConversion={isConversion}
      masterStore={masterStore}
    />
  );
}
