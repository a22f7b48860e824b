import type { ComponentChild } from 'preact';
import type { EventName } from '../../context/bus';
import { type SidebarSource, withSidebar } from '../sidebar/with_sidebar';
import type { FormEvents, FormState, WidgetProps } from '../state_machine/types';
import { AdvanceEntryHeader } from './advance_entry_header';
import { FormBody } from './form_body';

interface Entry {
  title?: string;
  eventRoot: FormEvents & { readonly initTakeAction: EventName; readonly takeAction: EventName };
  /** The owning feature's state, which keeps the form under "actionable". */
  form: { readonly actionable?: FormState };
}

interface Source extends SidebarSource {
  masterStore: WidgetProps['masterStore'];
}

/** A page of the menu that is one form, which starts anew with each visit. */
export function entryPage(
  components: readonly ComponentChild[],
  props: Source,
  { title, eventRoot, form }: Entry,
): ComponentChild[] {
  const header = <AdvanceEntryHeader title={title} eventRoot={eventRoot} form={form.actionable} />;
  return [
    ...withSidebar(components, props, { actionlet: header }),
    <FormBody key="form" form={form} eventRoot={eventRoot} masterStore={props.masterStore} initCall />,
  ];
}
