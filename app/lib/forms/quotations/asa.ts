import { type Amount, amountOf, rounded, sumOf } from '../../money';
import { recordsIn } from '../../values';
import { type LineProblem, missingEntries, missingInstallations } from './line_problems';
import type { CustomLicence, InstallationDetail, OrderLineValue, QuotationProduct } from './order_records';
import type { UncheckedLineState } from './order_state';
import { Upgradation } from './upgradation';

/** A line that sells a year of service. Its price follows from the installations that are served. */
export class ASA extends Upgradation {
  override setValue(line: Partial<OrderLineValue>): void {
    super.setValue(line);
    // What the installations cost follows from the tax as well, which may have been another one.
    if (this.values.refServer?.length) this.keep({ asaListPrice: line.list_price });
  }

  override update(key: string, value: unknown): void {
    if (key === 'refServer' || key === 'quantity') {
      this.keep({ [key]: value });
      super.update('netAmount', this.getPriceOfInstallations());
      this.keep({ asaListPrice: this.values.sellingPrice });
    } else super.update(key, value);
  }

  /** A price that is typed in afterwards is a discount on that of the installations. */
  protected override getListPrice(): number | null {
    return amountOf(this.values.asaListPrice || null)?.toNumber() ?? super.getListPrice();
  }

  /** Once installations have been chosen, they alone decide. */
  protected override missingFrom(state: UncheckedLineState): LineProblem[] {
    return this.values.refServer ? missingInstallations(state) : missingEntries(state);
  }

  private getPriceOfInstallations(): number | null {
    const listPrice = amountOf(super.getListPrice());
    const quantity = amountOf(this.values.quantity);
    const served = this.sources.installations.filter(({ install_id }) =>
      this.values.refServer?.includes(install_id),
    );
    const charges = served.map((installation) => chargeFor(this.product, installation));
    if (!listPrice || !quantity || charges.includes(null)) return null;
    return rounded(listPrice.times(this.getTaxFactor()).times(quantity).plus(sumOf(charges)));
  }
}

/** What an installation costs above the list price, for its clients and its custom licences. It isn't taxed. */
function chargeFor(product: QuotationProduct, installation: InstallationDetail): Amount | null {
  const clients = amountOf(installation.no_of_clients);
  const price = amountOf(product.client_asa_amount);
  if (!clients || !price) return null;
  const licences = recordsIn<CustomLicence>(installation.installed_custom_licene).filter(
    ({ skew_property_id }) => skew_property_id === product.skew_property_id,
  );
  return clients.times(price).plus(sumOf(licences.map(({ value }) => value)));
}
