/*
 * Holds the materials of a request as lines, with the checks for each entry. The base class keeps
 * the lines and works out their states; the public methods here only pass edits on to it. getData
 * gives the lines under the names that are sent.
 */
import type { Id } from '../choices';
import { type Checks, LineField } from '../line_field';
import { GreaterThan, MinimumDate, Required } from '../validators';

/** A material that is asked for. */
export interface MaterialLine {
  readonly materialId: Id | null;
  /** As it was typed. */
  readonly quantity: string | null;
  readonly reason: string | null;
  readonly comments: string | null;
  /** The day as "YYYY-MM-DD". */
  readonly expectedDate: string | null;
}

/**
 * Its keys decide which entries a line's state has, so an entry without a key here would get no
 * state and no check.
 */
const BLANK: MaterialLine = {
  materialId: null,
  quantity: null,
  reason: null,
  comments: null,
  expectedDate: null,
};

/** The materials that somebody asks for. */
export class Logistics extends LineField<MaterialLine> {
  constructor() {
    super(BLANK);
  }

  getData() {
    return this.lines.map(({ materialId, quantity, reason, comments, expectedDate }) => ({
      material_id: materialId,
      quantity,
      reason,
      comments,
      expected_date: expectedDate,
    }));
  }

  addLogistics(): void {
    this.add();
  }

  updateLogistics(index: number, attribute: string, value: unknown): void {
    this.change(index, { [attribute]: value });
  }

  deleteLogistics(index: number): void {
    this.remove(index);
  }

  /**
   * The same for each line, whatever it holds. A quantity of 0.5 is refused and 1.5 passes.
   */
  protected checksOf(): Checks<MaterialLine> {
    const required = [Required()];
    return {
      materialId: required,
      quantity: [...required, GreaterThan(1, 'Qty should not be negative or zero')],
      reason: required,
      expectedDate: [...required, MinimumDate('today')],
    };
  }
}
