/*
 * Draws the fields of longForm with bare Preact elements and no form state machine, as a measure
 * to hold the real form against. Answers go into a map that causes no redraw, while ticks of boxes
 * that switch a neighbour go into state. Each draw works out from those ticks which fields are
 * shown.
 */
import { render } from 'preact';
import { useState } from 'preact/hooks';
import type { FieldDefinition } from '../../lib/state_machine/types';
import { ChevronMark } from '../../lib/views/form_icons';
import { longForm } from './definition';

interface Props {
  definitions: readonly FieldDefinition[];
  choices: readonly Readonly<Record<'id' | 'name', string>>[];
}

/** The same fields with the same looks, and nothing behind them but a note of what was put in. */
function HandWrittenForm({ definitions, choices }: Props) {
  // The map is changed in place and no setter is taken, so typing never redraws the form. The
  // state hook only keeps the same map from draw to draw.
  const [answers] = useState(new Map<string, string>());
  const [ticked, setTicked] = useState<readonly string[]>([]);

  const draw = ({ id, type, label, transitions }: FieldDefinition) => {
    const note = ({ currentTarget }: { currentTarget: { readonly value: string } }) => {
      answers.set(id, currentTarget.value);
    };
    const tick = ({ currentTarget: { checked } }: { currentTarget: HTMLInputElement }) => {
      answers.set(id, checked ? '1' : '0');
      // Only a box with transitions redraws the form. Both branches make a new array, because
      // Preact skips the redraw when the state is the same reference.
      if (transitions) setTicked(checked ? [...ticked, id] : ticked.filter((box) => box !== id));
    };
    // Shared by the number and text inputs. None of the inputs gets a value, so the browser holds
    // what was typed.
    const box = { class: 'input', 'aria-label': label, placeholder: label, onInput: note };
    switch (type) {
      case 'boolean':
        return (
          <label class="choice whole">
            {label}
            <input type="checkbox" class="switch" onChange={tick} />
          </label>
        );
      case 'local':
        return (
          <label class="box">
            <select class="input" aria-label={label} onChange={note}>
              <option value="">{label}</option>
              {choices.map((choice) => (
                <option key={choice.id} value={choice.id}>
                  {choice.name}
                </option>
              ))}
            </select>
            <span class="box-icon">
              <ChevronMark />
            </span>
          </label>
        );
      case 'number':
        return (
          <label class="box">
            <input {...box} type="number" />
            <span class="field-label">{label}</span>
          </label>
        );
      default:
        return (
          <label class="box">
            <textarea {...box} rows={1} />
            <span class="field-label">{label}</span>
          </label>
        );
    }
  };

  const switches = definitions.filter(({ id }) => ticked.includes(id));
  // Only the first transition of a ticked box counts. With ten fields, field_8 starts off and is
  // the target of field_9: ticking field_9 shows it, and unticking removes it again. Its answer
  // stays in the map, but the element comes back empty.
  const isShown = ({ id, state }: FieldDefinition) =>
    state === 'on' || switches.some(({ transitions }) => transitions?.[0]?.target?.includes(id));
  return (
    <div class="app">
      <main class="page cards">
        {definitions.filter(isShown).map((definition) => (
          <div key={definition.id} class="field">
            {draw(definition)}
          </div>
        ))}
      </main>
    </div>
  );
}

/** What a form of this length takes at the least, when it is made for nothing else. */
export function openHandWrittenForm(size: number): void {
  const { definitions = [], local = {} } = longForm(size);
  const choices = local.choices as Props['choices'];
  const page = document.getElementById('app') as HTMLElement;
  // Unmounts what an earlier call drew here. Without it Preact would update the mounted form and
  // keep its old answers and ticks, so the next run would not start from nothing.
  render(null, page);
  render(<HandWrittenForm {...{ definitions, choices }} />, page);
}
