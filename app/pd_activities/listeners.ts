/*
 * Connects the events of the PD activities to the cards, the customers list and the action's form.
 * The shared listeners are given the list and the form directly, while opening and submitting the
 * form go through action.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { CardCustomerListeners } from '../lib/card_customers/card_customer_listeners';
import type { UserQuestions } from '../lib/forms/user_defined_questions/user_questions';
import { compositeListeners, FormListeners } from '../lib/state_machine/form_listeners';
import type { PDActivities } from './models/pd_activities';

const { pdActivities } = events;

export function PDActivitiesListeners(bus: EventBus, { cards, customersList, action }: PDActivities): void {
  bus.bind(pdActivities.cards, () => cards.fetch());
  // This loads nothing by itself; new cards come only with the cards event.
  bus.bind(pdActivities.flushCache, () => cards._flushCache());

  CardCustomerListeners(bus, pdActivities, customersList);
  bus.bind(pdActivities.updateSearchTerm, (term) => customersList.updateSearchTerm(term));

  const { form } = action;
  FormListeners(bus, pdActivities, form);
  bus.bind(pdActivities.initTakeAction, (activity) => action.init(activity));
  // Goes to the action and not to its form, because the action first asks for confirmation if a
  // training was too short.
  bus.bind(pdActivities.takeAction, () => action.takeAction());

  const { addQuestion, mergeQuestion, removeQuestion } = pdActivities.questions;
  // Each handler gets the form's questions first and the event's own arguments after them.
  const bindQuestions = compositeListeners<UserQuestions>(bus, form);
  bindQuestions(addQuestion, (questions) => questions.addQuestion());
  bindQuestions(mergeQuestion, (questions, ...edit) => questions.mergeQuestion(...edit));
  bindQuestions(removeQuestion, (questions, index) => questions.removeQuestion(index));
}
