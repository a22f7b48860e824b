import { useEffect } from 'preact/hooks';
import { useSwipeable } from 'react-swipeable';
import { BUS, type EventName } from '../context/bus';
import { events } from '../context/events';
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

/** How far from the left edge of the screen a swipe that opens the side menu may end. */
const MENU_EDGE = 150;

/** The whole body of a page that shows nothing but a form. */
export function FormBody({ form: { actionable }, eventRoot, masterStore, initCall = false }: Props) {
  useEffect(() => {
    if (initCall && eventRoot.initTakeAction) BUS.trigger(eventRoot.initTakeAction);
  }, []);
  const swipes = useSwipeable({
    onSwipedRight: ({ initial: [start], deltaX }) => {
      if (start + deltaX <= MENU_EDGE) BUS.trigger(events.ui.showSidebar);
    },
  });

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
