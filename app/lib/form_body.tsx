import { useEffect } from 'preact/hooks';
import { BUS, type EventName } from '../context/bus';
import { useMenuSwipe } from './sidebar/menu_swipe';
import type { FormEvents, FormState, WidgetProps } from './state_machine/types';
import { Container } from './state_machine/views/container';
import { Loader } from './views/loader';

interface Props {
  /** The owning feature's state, which keeps the form under "actionable". */
  form: { readonly actionable?: FormState };
  eventRoot: FormEvents & { readonly initTakeAction?: EventName };
  masterStore: WidgetProps['masterStore'];
  /** Whether the page asks for its form when it opens. */
  initCall?: boolean;
}

/** The whole body of a page that shows nothing but a form. */
export function FormBody({ form: { actionable }, eventRoot, masterStore, initCall = false }: Props) {
  useEffect(() => {
    if (initCall && eventRoot.initTakeAction) BUS.trigger(eventRoot.initTakeAction);
  }, []);
  const swipes = useMenuSwipe();

  const { loading = false, formElements, validations, local } = actionable ?? {};
  return (
    <>
      {loading && <Loader saving={Boolean(formElements?.length)} />}
      <main class="page cards" {...swipes}>
        <Container
          formElements={formElements}
          validations={validations}
          localMaster={local}
          eventRoot={eventRoot}
          masterStore={masterStore}
        />
      </main>
    </>
  );
}
