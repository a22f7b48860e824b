import type { ComponentChildren } from 'preact';
import { BUS, type EventName } from '../../context/bus';
import { useMenuSwipe } from '../sidebar/menu_swipe';
import { NOT_OPENED } from '../state_machine/failure_messages';
import type { RoutingOptions } from '../state_machine/plugins/composite_type';
import type { FormEvents, FormState, WidgetProps } from '../state_machine/types';
import { Container } from '../state_machine/views/container';
import { Loader } from './loader';
import { RetryNote } from './retry_note';
import { useFormOfPage } from './use_record_of_page';

interface Props {
  /** The owning feature's state, which keeps the form under "actionable". */
  form: { readonly actionable?: FormState };
  eventRoot: FormEvents & { readonly initTakeAction?: EventName };
  masterStore: WidgetProps['masterStore'];
  /** Tells fields that differ by page where they stand. */
  routingOpts?: RoutingOptions;
  /** Whether the page opens its form by itself. */
  initCall?: boolean;
  /** Has the form loaded, where the event alone doesn't say which one. */
  open?: () => void;
  /** A swipe opens no menu. */
  hasNoMenu?: boolean;
  /** What stands above the fields. */
  children?: ComponentChildren;
}

/** The whole body of a page that shows nothing but a form. */
export function FormBody(props: Props) {
  const { form, eventRoot, masterStore, routingOpts, initCall = false, hasNoMenu, children } = props;
  const { initTakeAction } = eventRoot;
  const { open = initTakeAction && (() => BUS.trigger(initTakeAction)) } = props;
  useFormOfPage(form.actionable, initCall ? open : undefined);
  const swipes = useMenuSwipe();

  const { loading = false, failed, formElements, validations, local } = form.actionable ?? {};
  return (
    <>
      {loading && <Loader saving={Boolean(formElements?.length)} />}
      <main class="page cards" {...(!hasNoMenu && swipes)}>
        {children}
        {failed && open && <RetryNote message={NOT_OPENED} retry={open} />}
        <Container
          formElements={formElements}
          validations={validations}
          localMaster={local}
          eventRoot={eventRoot}
          masterStore={masterStore}
          routingOpts={routingOpts}
        />
      </main>
    </>
  );
}
