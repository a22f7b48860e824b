import { event, silent } from '../event';

export const notifications = {
  add: silent('app::notifications::add'),
  toggleReadStatus: event<[notificationId: number]>('app::notifications::toggleReadStatus'),
  load: event<[showFirst?: boolean]>('app::notifications::load'),
  loadMore: event('app::notifications::loadMore'),
} as const;
