/*
 * Turns the kinds of spending in a claim into a row of icons with one spoken label for all of
 * them.
 */
import {
  Banknote,
  Bus,
  Car,
  CarTaxiFront,
  Hotel,
  Laptop,
  type LucideIcon,
  Motorbike,
  Plane,
  Smartphone,
  TrainFront,
  TrainFrontTunnel,
  Utensils,
} from 'lucide-preact';
import './claim_kinds.css';

const KINDS = new Map<string, readonly [name: string, icon: LucideIcon]>([
  ['bike', ['Bike', Motorbike]],
  ['auto', ['Auto', TrainFront]],
  ['train', ['Train', TrainFrontTunnel]],
  ['bus', ['Bus', Bus]],
  ['share_taxi', ['Shared taxi', CarTaxiFront]],
  ['own_car', ['Own car', Car]],
  ['air', ['Flight', Plane]],
  ['lodging', ['Lodging', Hotel]],
  ['own_arrangement', ['Own arrangement', Banknote]],
  ['data_card', ['Data card', Smartphone]],
  ['byod', ['Own device', Laptop]],
  ['food', ['Food', Utensils]],
]);

/** What the money was spent on, as a line of icons. */
export function ClaimKinds({ claims }: { claims: readonly string[] }) {
  // Kinds without an entry are left out, while repeated ones stay: bus, bus and an unknown kind
  // give two icons, keyed "Bus 0" and "Bus 1", and the label "Bus, Bus".
  const known = claims.flatMap((kind) => {
    const entry = KINDS.get(kind);
    return entry ? [entry] : [];
  });
  // Without icons there is nothing to name, so the span carries neither the image role nor a
  // label.
  if (known.length === 0) return <span class="kinds" />;
  return (
    <span class="kinds" role="img" aria-label={known.map(([name]) => name).join(', ')}>
      {known.map(([name, Icon], place) => (
        <Icon key={`${name} ${place}`} />
      ))}
    </span>
  );
}
