import type { LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import type { FormEvents, FormState, WidgetProps } from '../../lib/state_machine/types';
import { Container } from '../../lib/state_machine/views/container';
import { Loader } from '../../task_kit/views/loader';
import { TitleBar } from '../../task_kit/views/title_bar';

interface Props {
  title: string;
  /** The form as its model shows it; nothing before it is first opened. */
  form?: FormState;
  eventRoot: FormEvents;
  masterStore: WidgetProps['masterStore'];
  /** Sends the form. Without it there is no such button. */
  save?: () => void;
  /** What that button shows where it doesn't save anything. */
  saveIcon?: LucideIcon;
  /** In place of the step back to the page before. */
  onBack?: () => void;
  /** Stands in place of a form that could not be opened, as a rule a `RetryControl`. */
  notOpened?: ComponentChildren;
  /** Stands below a form that could not be saved. */
  notSaved?: ComponentChildren;
}

/** The screen of one form that the task server describes. */
export function ServerFormScreen(props: Props) {
  const { title, form, eventRoot, masterStore, save, saveIcon, onBack, notOpened, notSaved } = props;
  return (
    <>
      <TitleBar
        title={title}
        showBackButton
        onBack={onBack}
        showOKButton={Boolean(save)}
        onOK={save}
        okIcon={saveIcon}
      />
      <Loader loaderHidden={!form?.loading} />
      <main class="page cards">
        {form?.failed ? (
          notOpened
        ) : (
          <Container
            formElements={form?.formElements}
            validations={form?.validations}
            localMaster={form?.local}
            eventRoot={eventRoot}
            masterStore={masterStore}
          />
        )}
        {form?.submitError !== undefined && notSaved}
      </main>
    </>
  );
}
