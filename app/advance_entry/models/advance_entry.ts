import { FeatureModel } from '../../context/feature_model';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion, type WithForms } from '../../lib/state_machine/state_fusion';
import { deviceStorage } from '../../lib/storage';
import { UserAuthorization } from '../../lib/user_authorization';

/** The form that records what a channel partner has paid in advance. It starts anew at each visit. */
export class AdvanceEntry extends StateFusion(FeatureModel<WithForms>) {
  protected state: WithForms = { digest: {} };
  readonly actionable = new FormStateMachine({
    context: this,
    path: '/vantro/partner_collection_meta_form.php',
    submitPath: '/vantro/partner_collection_submit.php',
    keeps: 'forVisit',
  });

  init(): Promise<void> {
    return this.actionable.init({ id: null, options: { account: activeAccount() } });
  }

  takeAction(): Promise<void> {
    return this.actionable.takeAction({
      // Named so that it may also be sent while another employee is impersonated.
      data: { account: activeAccount(), role_switch_key: 'advance_entry' },
      success: ({ wasLeft }) => {
        if (!wasLeft) this.init();
      },
    });
  }
}

/** The page may open before the user's accounts have loaded. */
const activeAccount = () => UserAuthorization.user_account ?? deviceStorage.getItem('activeAccount');
