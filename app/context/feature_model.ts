import { type Draft, freeze, produce } from 'immer';
import type { EventBus } from './bus';
import { events } from './events';

/** Owns one feature's state and the one way to change it. */
export abstract class FeatureModel<State extends object> {
  protected abstract state: State;

  constructor(readonly bus: EventBus) {}

  getState(): Readonly<State> {
    return this.state;
  }

  /** Changes the state and has the app drawn again. What the change leaves alone keeps its identity. */
  protected update(change: (state: Draft<State>) => void): void {
    this.state = produce(this.state, change);
    this.bus.trigger(events.models.changed);
  }

  /** Changes some entries of the state. */
  protected set(changes: Partial<State>): void {
    this.replace({ ...this.state, ...changes });
  }

  /** Puts a whole new state in place, for instance the empty one when the user changes. */
  protected replace(state: State): void {
    this.state = freeze(state, true);
    this.bus.trigger(events.models.changed);
  }
}
