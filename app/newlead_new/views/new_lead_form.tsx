/*
 * Draws the active tab of a lead's form from the state passed in, and sends what the user does as
 * events on the bus; it keeps no state of its own. On arrival it either leaves an unfinished form
 * of this page alone or asks for a form to be opened. Choosing a tab asks for another address, and
 * the tab shown follows the `tab` prop.
 */
import { useEffect, useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { trackEvent } from '../../lib/analytics';
import { recordOfPage } from '../../lib/page_history';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { isDone } from '../../lib/state_machine/done_forms';
import { NOT_OPENED } from '../../lib/state_machine/failure_messages';
import { fieldsOn } from '../../lib/state_machine/missing';
import type { FormState } from '../../lib/state_machine/types';
import { Container } from '../../lib/state_machine/views/container';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { Tabs } from '../../lib/views/tabs';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import type { MasterLists } from '../../master/master_lists';
import { presentPage } from '../../mixins/page_in_view';
import { routingState } from '../../routes';

const { initTakeAction, openLead, putLeadContact, leave } = events.new_lead;

/** The definition of each field says on which of them it stands. */
const TABS = [
  { id: 'summary', label: 'Quick Save' },
  { id: 'more_info', label: 'More Info' },
  { id: 'next_steps', label: 'Next Steps' },
];

interface Props {
  /** That of the route. */
  tab: string | undefined;
  /**
   * Only passed along with `putLeadContact`; nothing drawn here depends on it.
   */
  isFromCallHistory: boolean | undefined;
  form: FormState;
  masterStore: MasterLists;
}

/** The form of a new lead, on three tabs. */
export function NewLeadForm({ tab: active, isFromCallHistory, form, masterStore }: Props) {
  // `loading` covers two waits: with fields on hand the loader is told that it is saving, without
  // them that it is not.
  const { formElements, validations, local, loading, failed } = form;
  const open = () => BUS.trigger(initTakeAction);
  // The menu leads from the lead of a call to a new one, without another page between them.
  useLayoutEffect(() => {
    // An unfinished form on record for this page ends the effect, so neither event below replaces
    // it. With no record, or a finished one, both go out.
    const { about } = recordOfPage() ?? {};
    if (about && !isDone(about)) return;
    BUS.trigger(putLeadContact, isFromCallHistory);
    open();
  }, [routingState.place]);
  useRecordOfPage(form as FormState<string>, (id) => BUS.trigger(openLead, id));
  // The effect does nothing but return its cleanup. With no dependencies that runs once, on
  // unmount, so a render with another tab doesn't send `leave`.
  useEffect(() => () => BUS.trigger(leave), []);
  /** All tabs are about the same lead. */
  const select = (tab: string) => {
    trackEvent('new_lead', tab);
    // The spread comes first, so that `address` replaces the one of the present page and the rest
    // of it stays.
    BUS.trigger(events.ui.page, { ...presentPage(), address: `/new_lead/${tab}` });
  };

  // Each tab gets its own `fields` here, and the container below takes those of the active one. An
  // `active` that matches no tab gives it undefined.
  const tabs = TABS.map((tab) => ({ ...tab, ...fieldsOn(tab.id, form) }));
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <Tabs tabs={tabs} form={form.key} active={active} onSelect={(tab) => tab !== active && select(tab)} />
        <div key={active} class="infinite-scroll cards">
          {failed && <RetryNote message={NOT_OPENED} retry={open} />}
          <Container
            formElements={tabs.find(({ id }) => id === active)?.fields}
            validations={validations}
            localMaster={local}
            masterStore={masterStore}
            eventRoot={events.new_lead}
          />
        </div>
      </main>
      {loading && <Loader saving={formElements.length > 0} />}
    </>
  );
}
