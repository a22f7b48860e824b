import { beforeAll, expect, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { FormOptions, InitOptions, SubmitOptions } from './form_options';
import { FormStateMachine } from './form_state_machine';
import { loadAllFieldTypes } from './plugins/registry';
import type { FieldDefinition, FormDefinition, FormElement } from './types';

beforeAll(loadAllFieldTypes);

type Fields = Readonly<Record<string, Partial<FieldDefinition>>>;

/** A definition from its fields by id: texts that are shown and may stay empty, unless they say otherwise. */
export const formOf = (fields: Fields, rest: FormDefinition = {}): FormDefinition => ({
  definitions: Object.entries(fields).map(([id, field]) => ({
    id,
    type: 'text',
    state: 'on',
    validators: ['none'],
    ...field,
  })),
  ...rest,
});

/**
 * A form being filled in by a user who sees what a view would show, before a server that answers as it is told.
 *
 *     const form = scenario({ status: { transitions }, reason: { state: 'off' } });
 *     form.answer('status', 'lost').expectShown('status', 'reason');
 */
export function scenario(fields: Fields, options: Partial<FormOptions> & { local?: object } = {}): Scenario {
  const { local, ...rest } = options;
  const form = new Scenario(rest);
  form.form.compile(formOf(fields, { local: { ...local } }));
  return form;
}

interface SentRequest {
  readonly address: string;
  readonly method: string;
  /** What was sent as JSON, or the parts of a form by name. */
  readonly body: unknown;
}

interface Alert {
  readonly message: string | undefined;
  readonly close: () => void;
}

export class Scenario {
  readonly bus = new EventBus();
  readonly form: FormStateMachine;
  readonly requests: SentRequest[] = [];
  readonly alerts: Alert[] = [];
  private readonly answers: (() => Promise<Response>)[] = [];

  constructor(options: Partial<FormOptions> = {}) {
    this.form = new FormStateMachine({
      path: '/form.php',
      submitPath: '/save.php',
      bus: this.bus,
      ...options,
    });
    this.bus.bind(events.ui.alert, (message, _title, close = () => {}) => {
      if (message) this.alerts.push({ message, close });
    });
    vi.spyOn(globalThis, 'fetch').mockImplementation((address, { method = 'GET', body } = {}) => {
      const sent = body instanceof FormData ? [...body.entries()] : body && JSON.parse(String(body));
      this.requests.push({ address: String(address), method, body: sent });
      return this.answers.shift()?.() ?? Promise.resolve(Response.json({}));
    });
  }

  /** What the server answers to the next request; without it, to each one an empty record. */
  serverAnswers(body: unknown, status = 200): this {
    const text = typeof body === 'string' ? body : JSON.stringify(body);
    this.answers.push(async () => new Response(text, { status }));
    return this;
  }

  /** Has the next request wait until the returned function answers it. */
  serverIsSlow(): (body: unknown) => void {
    let answer = (_response: Response) => {};
    const response = new Promise<Response>((resolve) => {
      answer = resolve;
    });
    this.answers.push(() => response);
    return (body) => answer(Response.json(body));
  }

  networkFails(): this {
    this.answers.push(() => Promise.reject(new TypeError('Failed to fetch')));
    return this;
  }

  async open(options?: InitOptions): Promise<this> {
    await this.form.init(options);
    return this;
  }

  answer(fieldId: string, value: unknown): this {
    this.form.answer(fieldId, value);
    return this;
  }

  submit(options?: SubmitOptions): Promise<void> {
    return this.form.takeAction(options);
  }

  /** The fields on screen, in their order. */
  expectShown(...fieldIds: string[]): this {
    expect(this.form.getState().formElements.map(({ object }) => object.id)).toEqual(fieldIds);
    return this;
  }

  expectValue(fieldId: string, value: unknown): this {
    expect(this.shown(fieldId).element.value).toEqual(value);
    return this;
  }

  /** The messages under a field. */
  expectMessage(fieldId: string, ...messages: string[]): this {
    expect(this.shown(fieldId).element.messages).toEqual(messages);
    return this;
  }

  expectNoMessage(fieldId: string): this {
    return this.expectMessage(fieldId);
  }

  expectSavable(canBeSaved = true): this {
    expect(this.form.getState().validations.model).toBe(canBeSaved);
    return this;
  }

  shown(fieldId: string): FormElement {
    const field = this.form.getState().formElements.find(({ object }) => object.id === fieldId);
    if (!field) throw new Error(`${fieldId} isn't shown`);
    return field;
  }
}
