import { render } from 'preact';
import { act } from 'preact/test-utils';
import { BUS } from '../../../context/bus';
import { event } from '../../../context/event';
import { events } from '../../../context/events';
import { FormStateMachine } from '../form_state_machine';
import { formOf } from '../scenario';
import type { FieldDefinition } from '../types';
import { Container } from './container';

const eventRoot = {
  autoSave: event<[fieldId: string, value: unknown]>('test::autoSave'),
  localSave: event<[fieldId: string, value: unknown]>('test::localSave'),
  asyncParams: event<[fieldId: string, query: Record<string, unknown>]>('test::asyncParams'),
  updateOutstandingOrderNo: event<[orderNumber: string | null, amount: string | null]>('test::order'),
};

interface Surroundings {
  local?: Record<string, unknown>;
  masterStore?: Record<string, unknown>;
  custId?: string;
  mode?: 'edit';
}

/**
 * A form on the page with the real rules behind it, for tests that fill it in through its controls:
 *
 *     const form = showForm({ notes: { type: 'text_block', label: 'Notes' } });
 *     form.type('Notes', 'Closed on Tuesdays');
 *     expect(form.reports()).toEqual([['notes', 'Closed on Tuesdays']]);
 */
export function showForm(
  fields: Readonly<Record<string, Partial<FieldDefinition>>>,
  { local, masterStore = {}, custId, mode }: Surroundings = {},
) {
  const reports: [fieldId: string, value: unknown][] = [];
  const drafts: [fieldId: string, value: unknown][] = [];
  const questions: [fieldId: string, query: Record<string, unknown>][] = [];
  const orders: [orderNumber: string | null, amount: string | null][] = [];
  const model = new FormStateMachine({ path: '', submitPath: '', bus: BUS, keeps: 'forVisit' });
  forgetEarlierForm();
  BUS.bind(eventRoot.autoSave, (fieldId, value) => {
    reports.push([fieldId, value]);
    model.autoSave(fieldId, value);
  });
  BUS.bind(eventRoot.localSave, (...draft) => drafts.push(draft));
  BUS.bind(eventRoot.asyncParams, (fieldId, query) => {
    questions.push([fieldId, query]);
    model.asyncParams(fieldId, query);
  });
  BUS.bind(eventRoot.updateOutstandingOrderNo, (...order) => orders.push(order));
  const page = document.createElement('main');
  document.body.replaceChildren(page);
  const draw = () => {
    const { formElements, validations, local: localMaster } = model.getState();
    render(<Container {...{ formElements, validations, localMaster, masterStore, eventRoot }} />, page);
  };
  BUS.bind(events.models.changed, draw);
  act(() => void model.init({ custId, mode, data: formOf(fields, { local }) }));

  const find = <Control extends HTMLElement = HTMLInputElement>(name: string): Control => {
    const named = [...page.querySelectorAll<Control>('input, select, textarea, button, [role]')].find(
      (control) => nameOf(control) === name,
    );
    if (!named) throw new Error(`There is no control "${name}"`);
    return named;
  };
  const fire = (control: HTMLElement, name: string) =>
    act(() => void control.dispatchEvent(new Event(name, { bubbles: true })));

  return {
    page,
    model,
    find,
    /** Changes the form from outside its controls, as rules and features do. */
    change: (edit: (form: FormStateMachine) => void) => act(() => edit(model)),
    /** What was reported, kept as a draft, or asked of the server, since the last call. */
    reports: () => reports.splice(0),
    drafts: () => drafts.splice(0),
    questions: () => questions.splice(0),
    orders: () => orders.splice(0),
    tap: (name: string) => act(() => find(name).click()),
    /** Puts a text into an input as if it was typed or picked; the user stays in the input. */
    type(name: string, text: string) {
      const input = find(name);
      act(() => input.focus());
      input.value = text;
      fire(input, 'input');
    },
    leave: (name: string) => act(() => find(name).blur()),
    choose(name: string, option: string) {
      const select = find<HTMLSelectElement>(name);
      const chosen = [...select.options].find(({ text }) => text === option);
      if (!chosen) throw new Error(`"${name}" doesn't offer "${option}"`);
      select.value = chosen.value;
      fire(select, 'change');
    },
    /** The shown text of the whole form. */
    text: () => page.textContent ?? '',
  };
}

function forgetEarlierForm(): void {
  BUS.unbind(eventRoot.autoSave);
  BUS.unbind(eventRoot.localSave);
  BUS.unbind(eventRoot.asyncParams);
  BUS.unbind(eventRoot.updateOutstandingOrderNo);
  BUS.unbind(events.models.changed);
}

function nameOf(control: HTMLElement): string | undefined {
  const label = control instanceof HTMLInputElement ? control.closest('label') : null;
  return (control.getAttribute('aria-label') ?? (label ?? control).textContent ?? '').trim();
}
