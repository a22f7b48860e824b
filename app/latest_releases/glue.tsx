/*
 * Puts the sidebar with its title bar and the page of releases together for the router's props.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { TitleActionBar } from '../lib/views/title_action_bar';
import type { PageFunction } from '../page_function';
import { LatestReleasesPage } from './views/latest_releases_page';

export const LatestReleasesView: PageFunction<'latestReleases'> = (components, props) => {
  const { options, latestReleases } = props;
  // The page of a single product brings its own header, so the sidebar part is told to hide.
  const showMore = options.subAction === 'showMore';
  return [
    ...withSidebar(components, props, { actionlet: <TitleActionBar />, hidden: showMore }),
    <LatestReleasesPage key="latest-releases" list={latestReleases.list} showMore={showMore} />,
  ];
};
