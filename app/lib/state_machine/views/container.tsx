import type { ComponentChildren } from 'preact';
import { MissingLists } from '../../views/missing_lists';
import type { RoutingOptions } from '../plugins/composite_type';
import type { FormElement, FormEvents, FormState, WidgetProps } from '../types';
import { FormFieldFactory } from './form_field_factory';

interface Props {
  formElements?: readonly FormElement[];
  validations?: FormState['validations'];
  /** The form's own lists. */
  localMaster?: WidgetProps['local'];
  masterStore: WidgetProps['masterStore'];
  eventRoot: FormEvents;
  routingOpts?: RoutingOptions;
  /** A panel above the fields, such as the daily report's checks. */
  children?: ComponentChildren;
}

const NO_FIELDS: readonly FormElement[] = [];
const NO_LISTS = {};

/** The body of a form: its fields, below what the page shows with them. Stands among the cards of a page. */
export function Container({
  formElements = NO_FIELDS,
  validations,
  localMaster = NO_LISTS,
  masterStore,
  eventRoot,
  routingOpts,
  children,
}: Props) {
  return (
    <>
      {children}
      {formElements.length > 0 && <MissingLists />}
      <FormFieldFactory
        formElements={formElements}
        validations={validations}
        masterStore={masterStore}
        local={localMaster}
        eventRoot={eventRoot}
        routingOpts={routingOpts}
      />
    </>
  );
}
