import { event } from '../event';

export type VideoTab = 'youtube' | 'internal';

type Id = string | number;

/** A tag that videos are narrowed by. Its name is for when the master lists no longer have it. */
export interface ChosenTag {
  readonly id: Id;
  readonly name: string;
}

/** What has changed between the user and a video. */
export type VideoStatus = { readonly liked: boolean } | { readonly videoStatus: string };

export const videos = {
  list: event('app::videos::list'),
  listMore: event<[tab?: VideoTab]>('app::videos::listMore'),
  updateSearchTerm: event<[term: string]>('app::videos::updateSearchTerm'),
  /** With `reset`, the tag panel closes, and the list loads again. */
  updateTags: event<[tags: readonly ChosenTag[], reset?: boolean]>('app::videos::updateTags'),
  updateStatus: event<[videoId: Id, status: VideoStatus]>('app::videos::updateStatus'),
  toggleTagSearch: event('app::videos::toggleTagSearch'),
  setShareModalState: event<[isOpen: boolean]>('app::videos::setShareModalState(state)'),
  /** Loads the video that the page of a video shows. Whoever leads there triggers it first. */
  prepareVideo: event<[videoId: Id]>('app::videos::prepareVideo(video)'),
  /** The name is what the choice shows when the dialog opens again. */
  setCustomer: event<[custId: string | null, name?: string]>('app::videos::setCustomer(custId)'),
  shareWithCustomer: event('app::videos::shareWithCustomer'),
  toggleShareDropdown: event('app::videos::toggleShareDropdown'),
  flushCache: event('app::videos::flushCache'),
  updateTab: event<[tab: VideoTab]>('app::videos::updateTab'),
  submitComment: event('app::videos::submitComment'),
  saveComment: event<[text: string]>('app::videos::saveComment'),
} as const;
