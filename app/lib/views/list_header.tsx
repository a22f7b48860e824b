import { BackIcon, Bar, BarTitle } from './bar';

/** The bar of a page that others lead to: back, and the title. */
export const ListHeader = ({ title }: { title?: string }) => (
  <Bar start={<BackIcon />}>
    <BarTitle>{title}</BarTitle>
  </Bar>
);
