import { event } from '../event';

export type VideoTab = 'youtube' | 'internal';

export const videos = {
  list: event('app::videos::list'),
  listMore: event<[tab?: VideoTab]>('app::videos::listMore'),
  updateSearchTerm: event<[term: string]>('app::videos::updateSearchTerm'),
  updateTags: event<[tagIds: readonly string[], reset?: boolean]>('app::videos::updateTags'),
  updateStatus:
    event<[videoId: string, status: { liked: boolean } | { videoStatus: string }]>(
      'app::videos::updateStatus',
    ),
  toggleTagSearch: event('app::videos::toggleTagSearch'),
  setShareModalState: event<[isOpen: boolean]>('app::videos::setShareModalState(state)'),
  prepareVideo: event<[videoId: string]>('app::videos::prepareVideo(video)'),
  setCustomer: event<[custId: string]>('app::videos::setCustomer(custId)'),
  shareWithCustomer: event('app::videos::shareWithCustomer'),
  toggleShareDropdown: event('app::videos::toggleShareDropdown'),
  flushCache: event('app::videos::flushCache'),
  updateTab: event<[tab: VideoTab]>('app::videos::updateTab'),
  submitComment: event('app::videos::submitComment'),
  saveComment: event<[text: string]>('app::videos::saveComment'),
} as const;
