import type { FieldDefinition, FormDefinition } from '../../lib/state_machine/types';

const choices = Array.from({ length: 20 }, (_, place) => ({
  id: String(place + 1),
  name: `Choice ${place + 1}`,
}));

/** The kinds of fields that long forms are made of, in turn. */
const KINDS: readonly Partial<FieldDefinition>[] = [
  { type: 'text_block', label: 'Remarks', rows: 1 },
  { type: 'local', label: 'Reason', lookup: 'choices' },
  { type: 'number', label: 'Amount' },
  { type: 'boolean', label: 'Agreed' },
];

/** A form of so many fields. Every tenth shows its neighbour while it is ticked, and hides it otherwise. */
export function longForm(size: number): FormDefinition {
  const definitions = Array.from({ length: size }, (_, place): FieldDefinition => {
    const { type = 'text_block', label, ...kind } = KINDS[place % KINDS.length] ?? {};
    const field = {
      ...kind,
      id: `field_${place}`,
      type,
      label: `${label} ${place}`,
      state: 'on',
      validators: ['none'],
    };
    if (place % 10 === 9) return switchFor(field, `field_${place - 1}`);
    return place % 10 === 8 ? { ...field, state: 'off' } : field;
  });
  return { definitions, local: { choices } };
}

const switchFor = (field: FieldDefinition, target: string): FieldDefinition => ({
  ...field,
  type: 'boolean',
  label: `More ${field.id}`,
  transitions: [{ type: 'state', onValue: ['1'], target: [target], state: 'on' }],
});
