import { event } from '../event';

export const videos = {
  list: event('app::videos::list'),
  listMore: event('app::videos::listMore'),
  updateSearchTerm: event<[term: string]>('app::videos::updateSearchTerm'),
  updateTags: event('app::videos::updateTags'),
  updateStatus: event('app::videos::updateStatus'),
  toggleTagSearch: event('app::videos::toggleTagSearch'),
  setShareModalState: event('app::videos::setShareModalState(state)'),
  prepareVideo: event('app::videos::prepareVideo(video)'),
  setCustomer: event('app::videos::setCustomer(custId)'),
  shareWithCustomer: event('app::videos::shareWithCustomer'),
  toggleShareDropdown: event('app::videos::toggleShareDropdown'),
  flushCache: event('app::videos::flushCache'),
  updateTab: event('app::videos::updateTab'),
  submitComment: event('app::videos::submitComment'),
  saveComment: event('app::videos::saveComment'),
} as const;
