import { render } from 'preact';
import { useReducer } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { event } from '../../context/event';
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { windowStorage } from '../../context/window_storage';
import { FormListeners } from '../../lib/state_machine/form_listeners';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import type { FormState } from '../../lib/state_machine/types';
import { practiseForms } from '../../lib/state_machine/views/practised_form';
import { deviceStorage } from '../../lib/storage';
import { FormBody } from '../../lib/views/form_body';
import { FormHeader } from '../../lib/views/form_header';
import { longForm } from './definition';
import { openHandWrittenForm } from './hand_written_form';

const namespace = { autoSave: event<[fieldId: string, value: unknown]>('bench::autoSave') };

/** A feature whose only page is one long form. */
class LongForm extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly form = new FormStateMachine({ path: '', submitPath: '', context: this });
}

const NO_MASTERS = {};
const model = new LongForm(BUS);
FormListeners(BUS, namespace, model.form);

let redraw = () => {};
const Page = () => {
  [, redraw] = useReducer<number, void>((drawings) => drawings + 1, 0);
  const actionable = model.getState().digest.actionable as FormState | undefined;
  return (
    <div class="app">
      <FormHeader title="Long form" onSave={() => {}} form={actionable} />
      <FormBody form={{ actionable }} eventRoot={namespace} masterStore={NO_MASTERS} />
    </div>
  );
};
BUS.bind(events.models.changed, () => redraw());

// The app is running when a user opens a form: it has read what the phone keeps, and used its first idle moments.
for (const storage of [deviceStorage, windowStorage]) storage.getItem('');
render(<Page />, document.getElementById('app') as HTMLElement);
practiseForms();

/** Opens a form, and tells after how many milliseconds the screen showed it, and all of it stood on the page. */
async function open(size: number, isHandWritten = false) {
  const start = performance.now();
  if (isHandWritten) openHandWrittenForm(size);
  else model.form.init({ id: String(size), data: longForm(size) });
  await painted();
  const firstScreen = performance.now() - start;
  const fields = model.form.getState().formElements.length;
  while (document.querySelectorAll('.field').length < fields) await painted();
  return { firstScreen, allDrawn: performance.now() - start };
}

async function painted(): Promise<void> {
  await new Promise(requestAnimationFrame);
  await new Promise((drawn) => setTimeout(drawn));
}

Object.assign(window, { openForm: open });
