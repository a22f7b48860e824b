/*
 * Connects the bus events of the call history to the parts of its model. Events that involve the
 * phone's log go to the model itself, which uploads first, and the others go straight to the part
 * concerned.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { CallHistory } from './models/call_history';

const { callHistory } = events;

export function CallHistoryListeners(bus: EventBus, model: CallHistory): void {
  const { calls, contacts, recordings, customerNames, numbers, agent } = model;
  bus.bind(callHistory.list, () => model.refresh({ isOpening: true }));
  // This only puts the user's own day back and drops the rows if the day differs. The list event
  // has to follow to load them.
  bus.bind(callHistory.visit, () => calls.beginVisit());
  bus.bind(callHistory.refresh, () => model.refresh({ isOpening: false }));
  bus.bind(callHistory.backgroundSync, () => model.backgroundSync());
  bus.bind(callHistory.listMore, () => calls.moreRows());
  // The spread passes on the optional purpose, which keeps a report's day apart from the user's.
  bus.bind(callHistory.updateDateFilter, (...choice) => calls.updateDateFilter(...choice));

  bus.bind(callHistory.takeAction, (number, action) => numbers.takeAction(number, action));
  bus.bind(callHistory.setOutletInfo, (call) => numbers.setOutletInfo(call));
  bus.bind(callHistory.autoSaveContactInfo, (input, value) => numbers.autoSaveContactInfo(input, value));
  // Without a callback there is nobody to take the names, so no search starts.
  bus.bind(
    callHistory.asyncParams,
    (_, query, callback) => callback && customerNames.search(query, callback),
  );
  bus.bind(callHistory.updateContact, () => numbers.updateContact());
  bus.bind(callHistory.resetContactInfo, () => numbers.close());

  bus.bind(callHistory.getContacts, (text, searchType) => contacts.getContacts(text, searchType));
  bus.bind(callHistory.getAudioURL, (call) => recordings.getAudioURL(call));
  bus.bind(callHistory.cloudCallAgentStatus, () => agent.cloudCallAgentStatus());
  bus.bind(callHistory.updateAgentStatus, (change) => agent.updateAgentStatus(change));
}
