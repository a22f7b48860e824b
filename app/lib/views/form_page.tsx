import type { LucideIcon } from 'lucide-preact';
import type { ComponentChild, ComponentChildren } from 'preact';
import type { RoutingOptions } from '../state_machine/plugins/composite_type';
import type { FormEvents, FormState, WidgetProps } from '../state_machine/types';
import { FormBody } from './form_body';
import { FormHeader } from './form_header';
import { useRecordOfPage } from './use_record_of_page';

interface Props<Subject> {
  /** The owning feature's state, which keeps the form under "actionable". */
  form: { readonly actionable?: FormState<Subject> };
  /** Has the form open for its subject. Whoever leads to the page has done so. */
  open: (subject: Subject) => void;
  /** Opens it for a new entry, where nothing but the address has led to the page. */
  begin?: () => void;
  /** What is shown where there is nothing to open it for. */
  nothing: ComponentChild;
  title: (subject: Subject) => ComponentChildren;
  /** Without it the form can only be read. */
  save?: (subject: Subject) => void;
  saveIcon?: LucideIcon;
  /** Where the back arrow leads: one step back in the history when nothing else is said. */
  goBack?: () => void;
  eventRoot: FormEvents;
  masterStore: WidgetProps['masterStore'];
  routingOpts?: RoutingOptions;
  /** A swipe opens no menu. */
  hasNoMenu?: boolean;
  /** What stands above the fields. */
  children?: (subject: Subject) => ComponentChildren;
}

/** The page with the form of one record. */
export function FormPage<Subject>(props: Props<Subject>) {
  const { form, open, begin, nothing, title, save, saveIcon, goBack, children, ...body } = props;
  const subject = useRecordOfPage(form.actionable, open, begin);
  if (subject === null) return nothing;
  return (
    <>
      <FormHeader
        title={title(subject)}
        form={form.actionable}
        onSave={save && (() => save(subject))}
        {...{ saveIcon, goBack }}
      />
      <FormBody {...body} form={form} open={() => open(subject)}>
        {children?.(subject)}
      </FormBody>
    </>
  );
}
