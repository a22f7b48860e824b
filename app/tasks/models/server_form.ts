import type { EventBus } from '../../context/bus';
import { succeeded } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import type {
  FormOptions,
  InitOptions,
  SubmitOptions,
  SubmittableData,
} from '../../lib/state_machine/form_options';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion } from '../../lib/state_machine/state_fusion';
import type { FieldDefinition, FormState } from '../../lib/state_machine/types';
import { recordsIn } from '../../lib/values';
import type { RecordId } from './records';
import { TaskModel } from './task_model';
import { asForm, byCookie, type Client } from './task_server';

interface State {
  readonly digest: { readonly actionable?: FormState };
}

const UNOPENED: State = { digest: {} };

export interface Source extends Pick<InitOptions, 'isOnServer'> {
  query?: Query;
  client?: Client;
  /** Sets the start values of fields, by their ids. */
  values?: Readonly<Record<string, unknown>>;
  /** Has the form sent whatever is in it, as its server wants it. */
  unchecked?: boolean;
}

interface Target extends Pick<SubmitOptions, 'data' | 'accepted' | 'success' | 'failure'> {
  method: 'POST' | 'PUT';
}

/**
 * A form that the task server describes, as a part of a model. Its state says what there is to show: `formElements`
 * and the rest for `Container`, `loading`, `failed` when it could not be opened, `submitError` when it could not be
 * saved. Without its own form nothing is sent.
 *
 *     readonly actionable = new ServerForm(this.bus);
 *     this.actionable.open(id, `tasks/${id}/edit`);
 *     this.actionable.save(`tasks/${id}`, { method: 'PUT', success: ({ answer, wasLeft }) => … });
 */
export class ServerForm extends StateFusion(TaskModel<State>) {
  protected state = UNOPENED;
  readonly form: FormStateMachine;

  /** Every opening starts empty, unless the options say otherwise. */
  constructor(bus: EventBus, options: Partial<FormOptions> = {}) {
    super(bus);
    this.form = new FormStateMachine({
      context: this,
      path: '',
      submitPath: '',
      keeps: 'forVisit',
      showsErrors: true,
      rules: () => ({ begin: () => this.putFlags() }),
      ...options,
    });
  }

  /** The form as views see it; nothing before it is first opened. */
  get shown(): FormState | undefined {
    return this.state.digest.actionable;
  }

  /** Loads the form for a record. An answer for an earlier opening is dropped. */
  open(id: RecordId | null, path: string, source: Source = {}): Promise<void> {
    const { query, client = byCookie, isOnServer } = source;
    const load = async () => {
      const answer = await this.ask<unknown>(path, { ...client, query, topic: 'form' });
      return answer.ok ? succeeded(prepared(answer.value, source)) : answer;
    };
    // The forms of this server have nothing but their paths to be told apart by.
    return this.form.init({ id: id === null ? null : String(id), type: path, load, isOnServer });
  }

  /** Takes what the user puts into a field. */
  autoSave(fieldId: string, value: unknown): void {
    this.form.answer(fieldId, value);
  }

  /**
   * Sends the form, unless it isn't valid or is on its way already: a new record as JSON, a change as the fields of
   * a form.
   */
  save(path: string, { method, ...options }: Target): Promise<void> {
    const send = (values: SubmittableData) => {
      const lists = this.chosenLists(values);
      const body = method === 'PUT' ? { form: asForm(lists) } : { json: lists };
      return this.deliver(path, { method, mayBeEmpty: true, ...body });
    };
    return this.form.takeAction({ ...options, send });
  }

  /** A form takes flags for no values, but one that is on must not go off by an edit of something else. */
  private putFlags(): void {
    for (const { object } of this.form.fields) {
      if (typeof object.value === 'boolean') this.form.autoSave(object.id, object.value);
    }
  }

  /** The task server takes several choices as a list, where the app server wants them in one text. */
  protected chosenLists(values: SubmittableData): SubmittableData {
    const multiple = this.form.fields.filter(({ object }) => object.options === 'multi');
    const lists = multiple.flatMap(({ object: { id } }) => {
      const value = values[id];
      return typeof value === 'string' ? [[id, value ? value.split(',') : []]] : [];
    });
    return { ...values, ...Object.fromEntries(lists) };
  }
}

/** The server leaves out what goes without saying: that a field is there, and that it may stay empty. */
function prepared(answer: unknown, { values = {}, unchecked }: Source): unknown {
  const definitions = Reflect.get(Object(answer), 'definitions');
  if (!Array.isArray(definitions)) return answer;
  const fields = recordsIn<FieldDefinition>(definitions).map((field) => ({
    state: 'on',
    ...field,
    validators: unchecked ? ['none'] : (field.validators ?? ['none']),
    ...(Object.hasOwn(values, field.id) && { value: values[field.id] }),
  }));
  return { ...(answer as object), definitions: fields };
}
