import { ADD, firstMissing, type Way } from '../state_machine/missing';
import type { CompositeModel } from '../state_machine/plugins/composite_type';
import { recordsIn } from '../values';
import { type EntryState, entryState, named } from './entry_state';
import { once } from './once';
import type { Validator } from './validators';

/** A line as the form and its views see it, with what is wrong with each of its entries. */
export interface LineState<Line> {
  readonly entries: { readonly [Key in keyof Line]-?: EntryState<Line[Key]> };
  readonly missing: Way | undefined;
}

interface LinesState<Line> {
  readonly items: readonly LineState<Line>[];
  readonly missing: Way | undefined;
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
      this.state = { items, missing: this.hasEnoughLines() ? firstMissing(items.entries()) : [ADD] };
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
    const entries = named(Object.fromEntries(keys.map((key) => [key, entryState(line[key], checks[key])])));
    return { entries: entries as LineState<Line>['entries'], missing: firstMissing(Object.entries(entries)) };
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
