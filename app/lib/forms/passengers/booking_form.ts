import { FormStateMachine } from '../../state_machine/form_state_machine';
import { isSameId } from '../choices';
import type { Employee, KnownPerson, Passengers } from './passengers';

const TRAVEL = '1';
const LISTS = ['passengers', 'guests'];

/** The form of a booking, with the persons on it, who travel or else are lodged. */
export class BookingForm<Subject = unknown> extends FormStateMachine<Subject> {
  /** The ids of all employees on the form, whom no search has to offer again. */
  get chosenEmployees(): readonly string[] {
    return LISTS.flatMap((list) => (this.getElement(list) as Passengers | null)?.employeeIds ?? []);
  }

  addPassengers(person?: KnownPerson): void {
    this.changePersons((persons) => persons.addPassengers(person));
  }

  updatePassengers(index: number, attribute: string, value: unknown): void {
    this.changePersons((persons) => persons.updatePassengers(index, attribute, value));
  }

  deletePassengers(index: number): void {
    this.changePersons((persons) => persons.deletePassengers(index));
  }

  /**
   * Takes in what the server knows of an employee, if they are still on the form when it answers. By then the user
   * may be looking at the other list.
   */
  putDetails(employee: Employee, details: Readonly<Record<string, unknown>>): void {
    for (const list of LISTS) {
      this.change<Passengers>(list, (persons) => persons.putDetails(employee, details));
    }
  }

  private changePersons(change: (persons: Passengers) => void): void {
    const isTravel = isSameId(this.getField('booking_type')?.value, TRAVEL);
    this.change<Passengers>(isTravel ? 'passengers' : 'guests', change);
  }
}
