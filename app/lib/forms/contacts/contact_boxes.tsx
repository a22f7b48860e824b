import type { ComponentChildren } from 'preact';
import { useId } from 'preact/hooks';
import type { WidgetProps } from '../../state_machine/types';
import { ComboFor } from '../../state_machine/views/combo_for';
import { listAt } from '../../state_machine/views/lib';
import { fieldText } from '../../state_machine/views/typed_input';
import { AddValidation } from '../../views/add_validation';
import { classes } from '../../views/classes';
import type { EntryState } from '../entry_state';
import { ReportedBox } from '../reported_box';
import { contactKind } from './contact_types';
import './contact_boxes.css';

interface Props {
  /** The row's place among those of its person. */
  index: number;
  /** Names the box for the number or address. */
  label: string;
  value: EntryState<string | null>;
  type: EntryState<string | null | undefined>;
  masterStore: WidgetProps['masterStore'];
  /** Nobody can change the number. */
  fixed?: boolean;
  /** What is typed has no effect, and the box shows the value again. */
  ignored?: boolean;
  onText: (text: string) => void;
  onType: (type: string | null) => void;
  /** The button at the end of the row. */
  children?: ComponentChildren;
}

/** One way to reach a person: a number or an address, and what kind it is. */
export function ContactBoxes({ index, label, value, type, masterStore, onText, onType, ...rest }: Props) {
  const { fixed, ignored, children } = rest;
  const errorId = useId();
  const errors = [...new Set([...type.messages, ...value.messages])];
  const isRefused = errors.length > 0 && value.value !== null;
  const notes = {
    'aria-invalid': isRefused || undefined,
    'aria-describedby': errors.length > 0 ? errorId : undefined,
  };
  const restoreText = ({ target }: Event) => {
    if (target instanceof HTMLInputElement) target.value = fieldText(value.value);
  };
  const box = (
    <ReportedBox
      {...notes}
      data-entry={value.name}
      label={label}
      value={value.value}
      {...contactKind(type.value).keyboard}
      maxLength={50}
      disabled={fixed}
      onText={onText}
    />
  );
  return (
    <div class={classes('field', isRefused && 'invalid')} data-entry={index}>
      <AddValidation errorMessages={errors} id={errorId} isNews={isRefused}>
        <div class={children ? 'contact-row' : 'side-by-side'} onInput={ignored ? restoreText : undefined}>
          {fixed ? <div class="field fixed">{box}</div> : box}
          <ComboFor
            {...notes}
            data-entry={type.name}
            placeholder="Type"
            options={listAt(masterStore, 'contactType.values')}
            selectedVal={type.value}
            changeHandler={(id) => onType(id || null)}
          />
          {children}
        </div>
      </AddValidation>
    </div>
  );
}
