/** The name by which pages outside of lists know it. */
export { ListHeader as LatestReleasesHeader } from './list_header';
