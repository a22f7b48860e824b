import type { Id, InstallationDetail, OrderLineState, ServerDetail } from './order_records';

/** Finds the servers and installations that a line of an order can be for, by the types that its product needs. */
export class Mapper {
  constructor(
    /** The customer's servers. */
    private readonly servers: readonly ServerDetail[],
    /** The customer's installations that can be upgraded or serviced. */
    private readonly installations: readonly InstallationDetail[],
    /** The licences and the upgradations of this order. */
    private readonly licences: readonly OrderLineState[],
    private readonly upgradations: readonly OrderLineState[],
  ) {}

  alreadyInstalledServerMapper(types: readonly Id[]): ServerDetail[] {
    return this.servers.filter((server) => isOneOf(types, server.server_type_id));
  }

  /** The first licence of this order that is such a server. */
  currentInstallationMapper(types: readonly Id[]): OrderLineState | undefined {
    return this.licences.find((line) => isOneOf(types, line.serverTypeId));
  }

  /** The installations that this order upgrades to such a server. */
  upgradationMapper(types: readonly Id[]): InstallationDetail[] {
    const upgraded = this.upgradations
      .filter((line) => isOneOf(types, line.serverTypeId))
      .flatMap((line) => line.refServer);
    return this.installations.filter(({ install_id }) => upgraded.includes(install_id));
  }

  upgradeServerMapper(types: readonly Id[]): InstallationDetail[] {
    return this.installations.filter((installation) => isOneOf(types, installation.server_type_id));
  }
}

const isOneOf = (types: readonly Id[], type: Id | null | undefined): boolean =>
  types.some((other) => other === type);
