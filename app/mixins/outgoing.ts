import { includesId, isSameId } from '../lib/forms/choices';

/** A record that a write is about. */
export interface OutgoingRecord {
  /** Notes that it goes out. False while it is on its way already, when nothing more may be sent about it. */
  readonly leave: () => boolean;
  readonly arrive: () => void;
  /** Whether the user still has it in hand, on whichever page. What is shown of another one is not to change. */
  readonly isInHand: () => boolean;
  /** What it is called. Whoever has another one in hand when it fails is told so. */
  readonly name?: string | null;
}

/**
 * The records that a model has on their way to the server. Its state holds them, so that the page shows as busy what is:
 *
 *     private readonly outgoing = new Outgoing((marking) => this.set({ marking }));
 *
 *     const partner = this.outgoing.record(() => this.state.selectedPartner?.id);
 *     const saved = await write(this.bus, path, { about: partner, json });
 *     if (saved.ok && partner.isInHand()) this.closeQuestion();
 */
export class Outgoing {
  private ids: readonly unknown[] = [];

  constructor(private readonly show: (ids: readonly unknown[]) => void) {}

  /** The record that the user has in hand now, whose id `inHand` gives. */
  record(inHand: () => unknown, name?: string | null): OutgoingRecord {
    const id = inHand();
    return {
      name,
      leave: () => {
        const isFirst = !includesId(this.ids, id);
        if (isFirst) this.keep([...this.ids, id]);
        return isFirst;
      },
      arrive: () => this.keep(this.ids.filter((other) => !isSameId(other, id))),
      isInHand: () => isSameId(inHand(), id),
    };
  }

  private keep(ids: readonly unknown[]): void {
    this.ids = ids;
    this.show(ids);
  }
}
