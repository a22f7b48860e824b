import { TriangleAlert } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { AddValidation } from '../../views/add_validation';
import { classes } from '../../views/classes';
import type { FormElement } from '../types';

interface FieldProps {
  element: FormElement;
  /** Hint under the control. */
  tip?: string | null;
  warning?: boolean;
  /** A group of controls (radios, ticks, stars, files) under the field's caption; without it a `Box` is drawn. */
  group?: boolean;
  /** Shown as plain text that nobody can change. */
  fixed?: boolean;
  disabled?: boolean;
  children: ComponentChildren;
}

/**
 * The frame of one field: its control, hint and messages. A single control takes `...controlProps(element)`, which
 * names it after the caption and ties hint and messages to it.
 *
 *     <Field element={element} tip={element.object.tip}>
 *       <Box label={element.object.label} floating>
 *         <input class="input" placeholder={element.object.label} {...controlProps(element)} />
 *       </Box>
 *     </Field>
 */
export function Field({ element, tip, warning, group, fixed, disabled, children }: FieldProps) {
  const { id, label } = element.object;
  const Frame = group ? 'fieldset' : 'div';
  const isWrong = isRefused(element);
  const style = classes('field', isWrong && 'invalid', fixed && 'fixed', disabled && 'disabled');
  return (
    <Frame class={style} aria-describedby={group ? notesOn(element) : undefined}>
      {group && <legend class="caption">{label}</legend>}
      {children}
      {tip && (
        <p class={warning ? 'tip warning' : 'tip'} id={`${id}-tip`}>
          {warning && <TriangleAlert />}
          <span>{tip}</span>
        </p>
      )}
      <AddValidation errorMessages={element.element.messages} id={`${id}-error`} isNews={isWrong} />
    </Frame>
  );
}

interface BoxProps {
  label?: string;
  /** The control shows the caption as its placeholder while it is empty, and the caption moves above its text. */
  floating?: boolean;
  /** What is written in a text area, which grows with it. */
  text?: string;
  /** Icon or button at the right edge. */
  icon?: ComponentChildren;
  children: ComponentChildren;
}

/** The bordered box around one control, with its caption. A tap anywhere in it reaches the control. */
export function Box({ label, floating, text, icon, children }: BoxProps) {
  const caption = <span class="field-label">{label}</span>;
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the control is in the content.
    <label
      class={classes('box', text !== undefined && 'growing')}
      style={text === undefined ? undefined : { '--written': quoted(text) }}
    >
      {!floating && caption}
      {children}
      {floating && caption}
      {icon}
    </label>
  );
}

/** The text as style sheets take it. */
const quoted = (text: string): string =>
  `"${text.replace(/["\\\n\r\f]/g, (sign) => `\\${sign.charCodeAt(0).toString(16)} `)}"`;

/** What a field's control tells assistive technology: its caption, whether it was refused, its hint and messages. */
export const controlProps = (element: FormElement) => ({
  'aria-label': element.object.label,
  'aria-invalid': isRefused(element) || undefined,
  'aria-describedby': notesOn(element),
});

/** The ids of a field's hint and messages. */
function notesOn({ element, object: { id, tip, tip_mapper } }: FormElement): string | undefined {
  const notes = [(tip || tip_mapper) && `${id}-tip`, element.messages?.length > 0 && `${id}-error`];
  return notes.filter(Boolean).join(' ') || undefined;
}

/** A field that nobody has touched yet shows its message, but isn't marked as wrong. */
const isRefused = ({ element, object }: FormElement): boolean =>
  element.valid === false && object.dirty === true;
