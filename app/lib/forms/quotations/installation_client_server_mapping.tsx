/*
 * Offers the servers that a licence can belong to as radio buttons, and puts the chosen id into
 * the line as mappedServer. The mapper finds them by the server types that the product requires,
 * and nothing is drawn if it requires none.
 */
import { useId } from 'preact/hooks';
import { isEmpty } from '../../values';
import { MappingGroup, type MappingProps } from './mapping_group';
import { type Id, THIS_ORDER } from './order_records';

interface Props extends MappingProps {
  orderNumber: Id | null;
}

interface Server {
  readonly id: Id;
  readonly name: string;
}

/** The choice of the server that a licence belongs to. */
export function InstallationClientServerMapping({ line, mapper, orderNumber, put }: Props) {
  // Radio buttons exclude each other by their shared name, so each group needs one of its own.
  const group = useId();
  const { requiredServerType: types, mappedServer } = line;
  if (types.length === 0) return null;

  // A line that was saved before the order had its number still means the order.
  const thisOrder = mappedServer === THIS_ORDER ? THIS_ORDER : orderNumber || THIS_ORDER;
  // This order is offered only if one of its licences is a server of a required type. Then come
  // the customer's servers, and last the installations that the order upgrades to such a type.
  const servers: Server[] = [
    ...(mapper.currentInstallationMapper(types)
      ? [{ id: thisOrder, name: 'Its for the current order' }]
      : []),
    ...mapper.alreadyInstalledServerMapper(types).map(({ value, order_installed, product_name }) => ({
      id: value,
      name: `${order_installed ? 'Installed' : 'Not installed'} - ${product_name}`,
    })),
    ...mapper.upgradationMapper(types).map(({ install_id, install_product }) => ({
      id: install_id,
      name: `Current upgradation - ${install_product}`,
    })),
  ];
  // Shown only while there is something to choose from; an empty list has its own message,
  // whatever the line holds.
  const request = isEmpty(mappedServer) ? 'choose atleast one server' : undefined;
  return (
    <MappingGroup
      caption="Server"
      error={servers.length > 0 ? request : 'Currently no corresponding installation'}
    >
      {servers.map(({ id, name }) => (
        <label class="choice" key={name + id}>
          <input
            type="radio"
            class="tick"
            name={group}
            checked={id === mappedServer}
            onChange={() => put('mappedServer', id)}
          />
          {name}
        </label>
      ))}
    </MappingGroup>
  );
}
