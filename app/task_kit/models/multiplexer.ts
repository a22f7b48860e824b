import type { EventName } from '../../context/bus';
import type { Constructor } from '../../mixins/deferrable';
import { channelOf } from '../change_channel';
import type { BaseModel } from './base_model';

export interface Multiplexed {
  /** The name of the model's change channel. */
  eventIdentifier(): string;
  /** Hands the state to whoever follows this model. The app isn't drawn by it. */
  iAmChanged(): void;
}

/** Gives a model a change channel of its own, beside the event that has the whole app drawn. */
export function Multiplexer<Base extends Constructor<BaseModel<object>>>(
  base: Base,
): Base & Constructor<Multiplexed> {
  abstract class MultiplexedModel extends base {
    eventIdentifier(): EventName<[state: object]> {
      return channelOf(this.identifier);
    }

    iAmChanged(): void {
      if (!this.identifier) throw new TypeError('Model should define a Multipluxer');
      this.bus.trigger(this.eventIdentifier(), this.getState());
    }
  }
  return MultiplexedModel;
}
