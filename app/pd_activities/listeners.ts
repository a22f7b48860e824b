import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { CardCustomerListeners } from '../lib/card_customers/card_customer_listeners';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { PDActivities } from './models/pd_activities';

const { pdActivities, login } = events;

export function PDActivitiesListeners(bus: EventBus, { cards, customersList, action }: PDActivities): void {
  bus.bind(pdActivities.cards, () => cards.fetch());
  bus.bind(pdActivities.flushCache, () => cards._flushCache());
  bus.bind(login.switch_user, () => cards.reset());

  CardCustomerListeners(bus, pdActivities, customersList);
  bus.bind(pdActivities.updateSearchTerm, (term) => customersList.updateSearchTerm(term));

  const { form } = action;
  FormListeners(bus, pdActivities, form);
  bus.bind(pdActivities.initTakeAction, (activity) => action.init(activity));
  bus.bind(pdActivities.takeAction, () => action.takeAction());
  bus.bind(pdActivities.questions.addQuestion, (fieldId) => form.addQuestion(fieldId));
  bus.bind(pdActivities.questions.mergeQuestion, (...edit) => form.mergeQuestion(...edit));
  bus.bind(pdActivities.questions.removeQuestion, (...place) => form.removeQuestion(...place));
  bus.bind(login.switch_user, () => action.reset());
}
