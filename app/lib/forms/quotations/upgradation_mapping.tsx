/*
 * Draws a checkbox for each installation that the mapper offers for the line's required server
 * types, and nothing when no type is required. The ticks aren't kept here: they are read from the
 * line's `refServer`, and a tap hands a new list of ids to `put`.
 */
import { MappingGroup, type MappingProps } from './mapping_group';
import type { Id } from './order_records';

/** The choice of the customer's installations that an upgradation, ASA or subscription is for. */
export function UpgradationMapping({ line, mapper, put }: MappingProps) {
  const { requiredServerType: types, refServer, quantity } = line;
  if (types.length === 0) return null;

  const installations = mapper.upgradeServerMapper(types);
  const ids = installations.map(({ install_id }) => install_id);
  const ticked = ids.filter((id) => refServer.includes(id));
  const toggle = (toggled: Id) => {
    // Flips the toggled id alone. With 4 ticked out of 4 and 7, a tap on 7 gives [4, 7] and a tap
    // on 4 gives [].
    const isTicked = (id: Id) => ticked.includes(id) !== (id === toggled);
    put('refServer', ids.filter(isTicked));
  };
  // A quantity of 2.5 asks for 2 ticks. An empty one parses to NaN, which equals no count.
  const isMatching = Number.parseInt(String(quantity.value), 10) === ticked.length;
  const mismatch = isMatching ? undefined : "Selected installation doesn't match quantity";
  return (
    <MappingGroup
      caption="Installations"
      error={ticked.length > 0 ? mismatch : 'Select atleast one Installation details'}
    >
      {installations.map(({ install_id, install_product }) => (
        <label class="choice" key={install_id}>
          <input
            type="checkbox"
            class="tick"
            checked={ticked.includes(install_id)}
            onChange={() => toggle(install_id)}
          />
          Installed Order - {install_product}
        </label>
      ))}
    </MappingGroup>
  );
}
