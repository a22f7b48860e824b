import type { ComponentChild } from 'preact';
import type { ApplicationState } from './context/context';
import type { FeatureName, FeatureStates } from './context/features';
import type { PageName, RouteOptions } from './routes';

/** What a page function gets: the whole state, and which page with which options is to be drawn. */
export type PageProps<Needs extends FeatureName = never> = ApplicationState &
  Pick<FeatureStates, Needs> & {
    page: PageName;
    options: RouteOptions;
  };

/** Appends a feature's screen, as a rule after the side menu, to the list of components of the page. */
export type PageFunction<Needs extends FeatureName = never> = (
  components: ComponentChild[],
  props: PageProps<Needs>,
) => ComponentChild[];
