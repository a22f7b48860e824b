import type { LogisticRequest, RequestedMaterial } from '../../context/events/logistics';
import { recordsIn } from '../../lib/values';

/** What was asked for, in one line. */
export const materialsIn = ({ logistics }: LogisticRequest): string =>
  recordsIn<RequestedMaterial>(logistics)
    .map(({ material_name }) => material_name)
    .join(' • ');
