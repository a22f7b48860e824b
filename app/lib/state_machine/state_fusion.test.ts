/*
 * Checks that a feature model built with `StateFusion` carries the states of its forms under its
 * own `digest`. The first test goes through the bus: an event reaches a listener, the listener
 * calls the form, and the form's new state is read back from the model. The second compiles
 * several forms on one model and looks only at the place of each. Both depend on the form handing
 * its states to the model it got as `context`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import { events } from '../../context/events';
import type { FieldEdit, OptionsRequest } from '../../context/events/arguments';
import { FeatureModel } from '../../context/feature_model';
import { FormListeners } from './form_listeners';
import { FormStateMachine } from './form_state_machine';
import { formOf } from './scenario';
import { StateFusion } from './state_fusion';
import type { FormState } from './types';

// All that a feature needs for a form of its own: its place in the state, the form, and its events.

const visits = {
  initTakeAction: event('app::visits::initTakeAction'),
  autoSave: event<FieldEdit>('app::visits::autoSave'),
  asyncParams: event<OptionsRequest>('app::visits::asyncParams'),
  takeAction: event('app::visits::takeAction'),
};

interface State {
  digest: { searchTerm: string; actionable?: FormState };
}

/**
 * No `offset` is named for this form, so its state stands under `actionable`, which is where
 * `formInState` looks.
 */
class Visits extends StateFusion(FeatureModel<State>) {
  protected state: State = { digest: { searchTerm: 'North' } };
  readonly actionable = new FormStateMachine({
    context: this,
    path: '/vantro/visit_form.php',
    submitPath: '/vantro/visit_submit.php',
    purpose: 'visit',
  });
}

function VisitListeners(bus: EventBus, { actionable }: Visits): void {
  FormListeners(bus, visits, actionable);
  bus.bind(visits.initTakeAction, () => actionable.init());
  bus.bind(visits.takeAction, () =>
    actionable.takeAction({ success: () => bus.trigger(events.ui.route, '/visits') }),
  );
}

const formInState = (model: Visits) => model.getState().digest.actionable;

// The submission is answered by a record without a message, so there is no alert to close before
// `success` triggers the route.
beforeEach(() => {
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) =>
    Response.json(String(address).includes('visit_form.php') ? formOf({ place: {}, remarks: {} }) : {}),
  );
});

test('a feature loads, shows, fills in and submits a form of its own', async () => {
  const bus = new EventBus();
  const model = new Visits(bus);
  VisitListeners(bus, model);
  const routes: string[] = [];
  bus.bind(events.ui.route, (route) => routes.push(route));

  bus.trigger(visits.initTakeAction);
  expect(formInState(model)).toMatchObject({ loading: true, formElements: [] });
  await vi.waitFor(() => expect(formInState(model)?.formElements).toHaveLength(2));

  // `toBe` further down asks for the same object, not an equal one: an answer to `place` must
  // leave the element of `remarks` as it was.
  const [, remarks] = formInState(model)?.formElements ?? [];
  bus.trigger(visits.autoSave, 'place', 'North');
  expect(formInState(model)?.formElements[0]?.element.value).toBe('North');
  expect(formInState(model)?.formElements[1]).toBe(remarks);

  bus.trigger(visits.takeAction);
  expect(formInState(model)?.loading).toBe(true);
  await vi.waitFor(() => expect(routes).toEqual(['/visits']));
  expect(formInState(model)).toMatchObject({ loading: false, formElements: [] });
});

test('an owner of many forms keeps each in its own place', () => {
  const model = new Visits(new EventBus());
  const form = (place: object) =>
    new FormStateMachine({ context: model, path: '', submitPath: '', ...place }).compile(
      formOf({ place: {} }),
    );
  form({ offset: 'editable' });
  form({ preOffset: 'requests' });
  // This one shares `requests` with the form before it; `withSubState` must spread the group it
  // finds, or `editable` would push out `actionable`.
  form({ preOffset: 'requests', offset: 'editable' });
  expect(model.getState().digest).toMatchObject({
    searchTerm: 'North',
    editable: { formElements: [{}] },
    requests: { actionable: { formElements: [{}] }, editable: { formElements: [{}] } },
  });
});
