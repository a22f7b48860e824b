import { render } from 'preact';
import { EventBus } from '../../../context/bus';
import { idle } from '../../idle';
import { FormStateMachine } from '../form_state_machine';
import type { FormDefinition } from '../types';
import { Container } from './container';

const TYPES = ['text', 'text_block', 'local', 'number', 'boolean', 'date'];
const DRAWINGS = 3;
const NO_MASTERS = {};

/**
 * Draws a small form beside the page a few times, so that the first one that the user opens doesn't wait for the
 * phone to make its code ready.
 */
export async function practiseForms(): Promise<void> {
  const page = document.createElement('div');
  for (let drawing = 0; drawing < DRAWINGS; drawing++) {
    await idle();
    const form = new FormStateMachine({ path: '', submitPath: '', bus: new EventBus() });
    form.compile(definition);
    const { formElements, validations, local } = form.getState();
    render(
      <Container
        {...{ formElements, validations }}
        localMaster={local}
        eventRoot={{}}
        masterStore={NO_MASTERS}
      />,
      page,
    );
    render(null, page);
  }
}

const definition: FormDefinition = {
  definitions: TYPES.flatMap((type) =>
    ['one', 'other'].map((name) => ({
      id: `${type}_${name}`,
      type,
      label: name,
      lookup: 'choices',
      state: 'on',
      validators: ['none'],
    })),
  ),
  local: { choices: [{ id: '1', name: 'Choice' }] },
};
