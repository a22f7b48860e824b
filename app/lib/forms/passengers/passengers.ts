import { recordsIn } from '../../values';
import { isSameId } from '../choices';
import { type Checks, LineField } from '../line_field';
import { Required } from '../validators';

/** An employee or a partner, as the search finds them. */
export interface Employee {
  readonly value: string;
  readonly label: string;
}

/** A document by which somebody can prove who they are: its kind and its number. */
interface Proof {
  readonly id: string;
  readonly value: string;
}

/** Somebody who travels or stays overnight. */
export interface Passenger {
  readonly name: string | Employee | null;
  /** "1" male, "2" female. */
  readonly gender: string | null;
  readonly age: string | number | null;
  readonly mobile_no: string | number | null;
  readonly proof_type: string | null;
  readonly proof_id: string | null;
  /** An employee or partner, somebody else, or the user. */
  readonly type: 'emp' | 'others' | 'self';
  /** Those that the server knows of. */
  readonly proofs: readonly Proof[];
}

/** What is known of somebody who is added to the list. */
export type KnownPerson = Partial<Omit<Passenger, 'proof_type' | 'proof_id'>>;

const NOBODY: Passenger = {
  name: null,
  gender: null,
  age: null,
  mobile_no: null,
  proof_type: null,
  proof_id: null,
  type: 'emp',
  proofs: [],
};

const required = [Required()];

/** For whom a journey or a room is booked. */
export class Passengers extends LineField<Passenger> {
  constructor() {
    super(NOBODY, []);
  }

  getData(): readonly Omit<Passenger, 'proofs'>[] {
    return this.lines.map(({ name, gender, age, mobile_no, proof_type, proof_id, type }) => ({
      name,
      gender,
      age,
      mobile_no,
      proof_type,
      proof_id,
      type,
    }));
  }

  /** The ids of the employees in the list. */
  get employeeIds(): readonly string[] {
    return this.lines.flatMap(({ name }) => (isEmployee(name) ? name.value : []));
  }

  addPassengers(person: KnownPerson = {}): void {
    this.add({ ...person, type: person.type || 'emp', ...withFirst(person.proofs) });
  }

  /** Nothing of one person is left for the next one on the line. */
  updatePassengers(index: number, attribute: string, value: unknown): void {
    const { name } = this.lines[index] ?? NOBODY;
    const isNextPerson = attribute === 'type' || (attribute === 'name' && isEmployee(name));
    if (isNextPerson) this.change(index, { ...NOBODY, [attribute]: value });
    else this.change(index, attribute === 'proofs' ? withFirst(value) : { [attribute]: value });
  }

  /**
   * Takes in what the server knows of an employee. By the time that it has answered, the employee can stand on
   * another line, or on none.
   */
  putDetails({ value: id }: Employee, details: Readonly<Record<string, unknown>>): void {
    const index = this.lines.findIndex(({ name }) => isEmployee(name) && isSameId(name.value, id));
    for (const [attribute, value] of Object.entries(details)) this.updatePassengers(index, attribute, value);
  }

  deletePassengers(index: number): void {
    this.remove(index);
  }

  protected checksOf(): Checks<Passenger> {
    return {
      name: required,
      gender: required,
      age: required,
      mobile_no: required,
      proof_type: required,
      proof_id: required,
      type: required,
    };
  }
}

export const isEmployee = (name: unknown): name is Employee => typeof name === 'object' && name !== null;

/** Somebody's proofs, the first of which is the one that they travel with. */
function withFirst(list: unknown): Pick<Passenger, 'proofs' | 'proof_type' | 'proof_id'> {
  const proofs = recordsIn<Proof>(list);
  const [first] = proofs;
  return { proofs, proof_type: first?.id ?? null, proof_id: first?.value ?? null };
}
