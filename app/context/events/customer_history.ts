import { event } from '../event';

export const customer_history = {
  support: {
    updateCustomer: event('app::customer_history::support::updateCustomer'),
    supportFetch: event('app::customer_history::support::supportFetch'),
    supportFetchMore: event('app::customer_history::support::supportFetchMore'),
    updateSelected: event('app::customer_history::support::updateSelected'),
    getActivities: event('app::customer_history::support::getActivities'),
    updateActivity: event('app::customer_history::support::updateActivity'),
  },
  chat: {
    updateCustomer: event('app::customer_history::chat::updateCustomer'),
    chatFetch: event('app::customer_history::chat::chatFetch'),
    chatFetchMore: event('app::customer_history::chat::chatFetchMore'),
    updateSelected: event('app::customer_history::chat::updateSelected'),
  },
} as const;
