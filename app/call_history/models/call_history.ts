import { FeatureModel } from '../../context/feature_model';
import { PermissionManager } from '../../lib/runtime_permissions';
import { Deferrable } from '../../mixins/deferrable';
import { synchroniseCallLog } from '../../platform/dialer';

/** The calls that the phone's dialer has uploaded. */
export class CallHistory extends Deferrable(FeatureModel<Record<string, never>>) {
  protected state = {};

  /** Uploads the phone's call log without a word to the user, so that the next list has the newest calls. */
  async backgroundSync(): Promise<void> {
    if (await PermissionManager.verifyReadCallLog()) await synchroniseCallLog();
    this._flushCache();
  }
}
