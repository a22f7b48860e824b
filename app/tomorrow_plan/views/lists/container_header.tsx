import { BarTitle } from '../../../lib/views/bar';

/** The title of the plan that is being made. It stands in the page's bar. */
export const ContainerHeader = () => <BarTitle>Tomorrow Plan</BarTitle>;
