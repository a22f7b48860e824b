import { useRef } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { OptionsCallback, SelectOption } from '../../state_machine/types';
import { LookupSelect } from '../../state_machine/views/lookup_select';
import type { Employee } from './passengers';

interface Props {
  employee: Employee | undefined;
  /** Hears of the whole record; null when the choice was cleared. */
  onChoose: (employee: SelectOption | null) => void;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
}

/** Finds an employee or a partner by name. */
export function EmployeeSelect({ employee, onChoose, ...notes }: Props) {
  const found = useRef(new Map<string, SelectOption>()).current;
  const lookUp = (text: string, answer: OptionsCallback) => {
    // So it asks while nothing is typed.
    if (text === employee?.label) return answer(null, { options: [], complete: true });
    BUS.trigger(events.hr.bookings.getEmpPartner, text, (error, options) => {
      for (const option of options.options) found.set(option.value, option);
      answer(error, options);
    });
  };
  return (
    <LookupSelect
      {...notes}
      label="Employee name"
      value={employee?.label}
      lookUp={lookUp}
      onChoose={(id) => onChoose(found.get(id ?? '') ?? null)}
    />
  );
}
