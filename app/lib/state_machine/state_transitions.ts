import type { CompiledForm } from './compiled_form';
import { allHold, anyHolds, type GivenValues, matches } from './conditions';
import type { FieldInstance } from './field_instance';
import type { FieldTransition } from './types';
import { validationTransition } from './validation_transition';

const stateTransitions = ({ object }: FieldInstance): FieldTransition[] =>
  (object.transitions ?? []).filter(({ type }) => type === 'state');

/**
 * Shows the fields that the source's new value asks for, and hides those that it no longer asks for together
 * with what they had shown in their turn. A hidden field keeps its value.
 */
export function applyStateTransitions(
  form: CompiledForm,
  source: FieldInstance,
  value: unknown,
  given: GivenValues,
): void {
  const transitions = stateTransitions(source);
  const firing = transitions.filter(({ onValue }) => matches(value, onValue));
  const wanted = new Set(firing.flatMap(({ target }) => target ?? []));

  // Each field changes at most once, and the one being filled in stays, even when rules run in a circle.
  const settled = new Set([source]);
  for (const { target, conjunction } of firing) {
    const fields = form.targets(target, 'Unable to find target:');
    if (!allHold(form, conjunction, given)) continue;
    for (const field of fields) show(form, field, settled);
  }
  for (const transition of transitions) {
    if (firing.includes(transition)) continue;
    const unwanted = form.targets(transition.target, 'Unable to find target:');
    if (anyHolds(form, transition.or_conjunction)) continue;
    for (const field of unwanted) if (!wanted.has(field.object.id)) hide(form, field, settled);
  }
}

function show(form: CompiledForm, field: FieldInstance, settled: Set<FieldInstance>): void {
  settled.add(field);
  field.define({ state: 'on' });
  validationTransition(form, field);
}

function hide(form: CompiledForm, field: FieldInstance, settled: Set<FieldInstance>): void {
  if (settled.has(field)) return;
  settled.add(field);
  field.define({ state: 'off' });
  validationTransition(form, field);
  for (const { state, target, or_conjunction } of stateTransitions(field)) {
    if (state !== 'on' || anyHolds(form, or_conjunction)) continue;
    const inOrder = form.targets(target).sort((one, other) => one.index - other.index);
    for (const next of inOrder) hide(form, next, settled);
  }
}
