import type { CompositeModel } from '../state_machine/plugins/composite_type';
import { recordsIn } from '../values';
import { type EntryState, entryState } from './entry_state';
import { once } from './once';
import type { Validator } from './validators';

/** A line as the form and its views see it, with what is wrong with each of its entries. */
export interface LineState<Line> {
  readonly entries: { readonly [Key in keyof Line]-?: EntryState<Line[Key]> };
  readonly valid: boolean;
}

interface LinesState<Line> {
  readonly items: readonly LineState<Line>[];
  readonly valid: boolean;
}

export type Checks<Line> = { readonly [Key in keyof Line]?: readonly Validator[] };

/** A field that holds several lines of one kind, such as the passengers of a journey. */
export abstract class LineField<Line extends object> implements CompositeModel {
  private state: LinesState<Line> | undefined;
  /** The other lines keep their states while one is changed. */
  private readonly lineStateOf = once((line: Line) => this.stateOf(line));

  constructor(
    /** What a line holds before anybody has filled it in. */
    private readonly blank: Line,
    protected lines: readonly Line[] = [blank],
  ) {}

  getState(): LinesState<Line> {
    if (!this.state) {
      const items = this.lines.map((line) => this.lineStateOf(line));
      this.state = { items, valid: this.hasEnoughLines() && items.every(({ valid }) => valid) };
    }
    return this.state;
  }

  getDraft(): readonly Line[] {
    return this.lines;
  }

  putDraft(draft: unknown): void {
    this.keep(recordsIn<Partial<Line>>(draft).map((line) => ({ ...this.blank, ...line })));
  }

  protected abstract checksOf(line: Line): Checks<Line>;

  protected hasEnoughLines(): boolean {
    return this.lines.length > 0;
  }

  protected stateOf(line: Line): LineState<Line> {
    const checks = this.checksOf(line);
    const keys = Object.keys(this.blank) as (keyof Line)[];
    const states = keys.map((key) => [key, entryState(line[key], checks[key])] as const);
    return {
      entries: Object.fromEntries(states) as LineState<Line>['entries'],
      valid: states.every(([, { valid }]) => valid),
    };
  }

  protected add(values: Partial<Line> = {}): void {
    this.keep([...this.lines, { ...this.blank, ...values }]);
  }

  protected change(index: number, changes: Partial<Line>): void {
    this.keep(this.lines.map((line, place) => (place === index ? { ...line, ...changes } : line)));
  }

  protected remove(index: number): void {
    this.keep(this.lines.filter((_, place) => place !== index));
  }

  private keep(lines: readonly Line[]): void {
    this.lines = lines;
    this.state = undefined;
  }
}
