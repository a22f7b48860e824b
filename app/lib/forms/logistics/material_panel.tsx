/*
 * Draws one material line as a panel that folds, with a control for each entry. The entries come
 * in with their values and complaints already worked out; what the user enters goes out as an
 * update event with the line's index. The panel keeps only whether it is open. It is memoised,
 * which works because a line that wasn't edited keeps its state object.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { DateBox } from '../../state_machine/views/date_box';
import { fieldText } from '../../state_machine/views/typed_input';
import { EntryField } from '../entry_field';
import type { LineState } from '../line_field';
import { LinePanel, useOpenWhenLast } from '../line_panel';
import { NumberEntry } from '../number_entry';
import { type NamedRecord, RecordSelect } from '../record_select';
import { LongTextEntry } from '../text_entry';
import type { MaterialLine } from './logistics';

const { update, delete: remove } = events.logistics;

interface Props {
  index: number;
  line: LineState<MaterialLine>;
  isLast: boolean;
  /**
   * The delete button stays in sight for an only line, but a tap on it sends nothing.
   */
  isOnly: boolean;
  materials: readonly NamedRecord[];
}

/** One material that is asked for. */
export const MaterialPanel = memo(({ index, line, isLast, isOnly, materials }: Props) => {
  // Adding a line folds this panel and opens the new one.
  const [isOpen, toggle] = useOpenWhenLast(isLast);
  const { materialId, quantity, reason, expectedDate, comments } = line.entries;
  // Nothing is found before a choice is made, and the title then falls back to "Material".
  const material = materials.find(({ id }) => id === materialId.value);
  // Takes the attribute first and the value later: put('quantity') gives a handler that, called
  // with "3", sends the index, "quantity" and "3".
  const put = (attribute: keyof MaterialLine) => (value: unknown) =>
    BUS.trigger(update, index, attribute, value);
  return (
    <LinePanel
      index={index}
      missing={line.missing}
      title={material?.name || 'Material'}
      isOpen={isOpen}
      toggle={toggle}
      remove={() => !isOnly && BUS.trigger(remove, index)}
    >
      <RecordSelect
        label="Material"
        records={materials}
        choice={materialId}
        chosenName={material?.name}
        onChoose={put('materialId')}
      />
      <NumberEntry label="Quantity" entry={quantity} onText={put('quantity')} />
      <LongTextEntry label="Reason" entry={reason} onText={put('reason')} />
      <EntryField entry={expectedDate}>
        {(notes) => (
          <DateBox
            {...notes}
            label="Expected Date"
            aria-label="Expected Date"
            value={fieldText(expectedDate.value)}
            onPick={put('expectedDate')}
          />
        )}
      </EntryField>
      <LongTextEntry label="Comments" entry={comments} onText={put('comments')} />
    </LinePanel>
  );
});
