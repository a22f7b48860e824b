import { BackIcon, Bar, BarTitle } from './bar';

/** The bar of a detail page: back, and the title. */
export const LatestReleasesHeader = ({ title }: { title?: string }) => (
  <Bar start={<BackIcon />}>
    <BarTitle>{title}</BarTitle>
  </Bar>
);
