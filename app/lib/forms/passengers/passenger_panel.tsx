/*
 * Draws one person's line and reports each edit on the bus with the line's index, without changing
 * anything itself. What is shown comes from the line's entries, so an edit becomes visible when
 * the model hands in a new state. The value of the type decides between a search for an employee
 * and a plain name, and what is fixed for the user's own line.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { SelectOption } from '../../state_machine/types';
import { ComboFor } from '../../state_machine/views/combo_for';
import { fieldText } from '../../state_machine/views/typed_input';
import type { Id } from '../choices';
import { isSameId } from '../choices';
import { EntryChoice } from '../entry_choice';
import { EntryField } from '../entry_field';
import type { LineState } from '../line_field';
import { LinePanel, useOpenWhenLast } from '../line_panel';
import { type NamedRecord, RecordSelect } from '../record_select';
import { TextEntry } from '../text_entry';
import { EmployeeSelect } from './employee_select';
import { MarkedNumber } from './marked_number';
import { isEmployee, type Passenger } from './passengers';

const { updatePassengers, deletePassengers, fetchProofDetails } = events.hr.bookings;

/**
 * The third type, 'self', isn't offered here. A line has it from the start, and the panel then
 * hides this choice.
 */
const KINDS = [
  { id: 'emp', label: 'Employee/Partner' },
  { id: 'others', label: 'Others' },
];

const GENDERS = [
  { id: '1', name: 'Male' },
  { id: '2', name: 'Female' },
];

/**
 * This age is still taken. Typing 100 after 34 puts 34 back into the box.
 */
const HIGHEST_AGE = 99;

interface Props {
  index: number;
  line: LineState<Passenger>;
  isLast: boolean;
  /** The kinds of documents by which somebody can prove who they are. */
  proofTypes: readonly NamedRecord[];
}

/** One person for whom a journey or a room is booked. */
export const PassengerPanel = memo(({ index, line, isLast, proofTypes }: Props) => {
  const [isOpen, toggle] = useOpenWhenLast(isLast);
  const { name, gender, age, mobile_no, proof_type, proof_id, type, proofs } = line.entries;
  // The user's own line can't be deleted or given another type, and its name and age are fixed.
  // The rest stays open to edits.
  const isSelf = type.value === 'self';
  const put = (attribute: keyof Passenger) => (value: unknown) =>
    BUS.trigger(updatePassengers, index, attribute, value);

  // The choice goes out twice, as a question for the details and as the new name. Clearing sends
  // null both times. Where an employee stood on the line before, the model empties all its other
  // entries along with the name.
  const chooseEmployee = (employee: SelectOption | null) => {
    BUS.trigger(fetchProofDetails, index, employee);
    put('name')(employee);
  };
  // The number always follows the kind, so that none is left from the former one. With PAN-7 known
  // for id 1, choosing 1 fills in PAN-7, while a kind that the person has no proof of sets the
  // number to null.
  const chooseProof = (id: Id | null) => {
    put('proof_type')(id);
    put('proof_id')(proofs.value.find((proof) => isSameId(proof.id, id))?.value ?? null);
  };
  // The name is a record for a chosen employee, but text or null otherwise. Only a record has a
  // label for the title and the search.
  const employee = isEmployee(name.value) ? name.value : undefined;
  return (
    <LinePanel
      index={index}
      missing={line.missing}
      title={(employee ? employee.label : fieldText(name.value)) || 'Passenger'}
      isOpen={isOpen}
      toggle={toggle}
      remove={isSelf ? undefined : () => BUS.trigger(deletePassengers, index)}
    >
      {!isSelf && <EntryChoice aria-label="Who it is" choices={KINDS} entry={type} onChoose={put('type')} />}
      {type.value === 'emp' ? (
        <EntryField entry={name}>
          {(notes) => <EmployeeSelect {...notes} employee={employee} onChoose={chooseEmployee} />}
        </EntryField>
      ) : (
        <TextEntry label="Passenger/Guest Name" entry={name} fixed={isSelf} onText={put('name')} />
      )}
      <EntryField entry={gender}>
        {(notes) => (
          <ComboFor
            {...notes}
            placeholder="Gender"
            options={GENDERS}
            selectedVal={gender.value}
            changeHandler={put('gender')}
          />
        )}
      </EntryField>
      <div class="side-by-side marked-numbers">
        <MarkedNumber label="Age" entry={age} fixed={isSelf} most={HIGHEST_AGE} onText={put('age')} />
        <MarkedNumber label="Mobile Number" entry={mobile_no} onText={put('mobile_no')} />
      </div>
      <RecordSelect
        label="Proof Type"
        records={proofTypes}
        choice={proof_type}
        chosenName={proofTypes.find(({ id }) => isSameId(id, proof_type.value))?.name}
        onChoose={chooseProof}
      />
      <TextEntry label="Proof Id" entry={proof_id} onText={put('proof_id')} />
    </LinePanel>
  );
});
