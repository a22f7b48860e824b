import type { LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useEffect } from 'preact/hooks';
import type { RoutingOptions } from '../state_machine/plugins/composite_type';
import type { FormEvents, FormState, WidgetProps } from '../state_machine/types';
import { FormBody } from './form_body';
import { FormHeader } from './form_header';

interface Props {
  /** Whom or what the form is about. */
  title?: string | null;
  /** The owning feature's state, which keeps the form under "actionable". */
  form: { readonly actionable?: FormState };
  /** Has the form loaded. */
  open: () => void;
  /** Without it the form can only be read. */
  save?: () => void;
  saveIcon?: LucideIcon;
  eventRoot: FormEvents;
  masterStore: WidgetProps['masterStore'];
  routingOpts?: RoutingOptions;
  /** What stands above the fields. */
  children?: ComponentChildren;
}

/** The page with the form of one record, which whoever led here has opened. */
export function FormPage({ title, open, save, saveIcon, ...body }: Props) {
  const { actionable } = body.form;
  const { formElements, loading = false, failed } = actionable ?? {};
  // The history can lead back to a form that has been saved.
  useEffect(() => {
    if (!formElements?.length && !loading && !failed) open();
  }, []);
  return (
    <>
      <FormHeader title={title} form={actionable} onSave={save} saveIcon={saveIcon} />
      <FormBody {...body} open={open} />
    </>
  );
}
