import { people, profileOf } from '../../demo/people';
import { setTaskManagerUrl } from '../lib/app_defaults';
import { signedInAs } from '../lib/demo_scenario';
import { UserAuthorization } from '../lib/user_authorization';

/** Somebody who is signed in, and signed on to the demo's task server too. */
export function signedOnAs(name = 'kavya') {
  const person = people.find(({ user }) => user === name);
  if (person) setTaskManagerUrl(profileOf(person).task_manager_url);
  UserAuthorization.authorizeTaskManager();
  return signedInAs(name);
}
