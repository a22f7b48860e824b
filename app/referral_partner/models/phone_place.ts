import { request } from '../../lib/request';
import { settings } from '../../settings';

/** Where the phone is, as far as its address on the network tells. */
export interface PhonePlace {
  readonly country?: string | null;
  readonly state_name?: string | null;
  readonly city?: string | null;
}

export const UNKNOWN_PLACE: PhonePlace = { country: null, state_name: null, city: null };

interface LocationAnswer {
  readonly country?: string;
  readonly regionName?: string;
  readonly city?: string;
}

/** Asks the service that a deployment names. Gives nothing when there is none, or when it doesn't answer. */
export async function findPhone(): Promise<PhonePlace | undefined> {
  if (!settings.ipLocationUrl) return undefined;
  const answer = await request<LocationAnswer | null>(settings.ipLocationUrl, { session: false });
  if (!answer.ok) return undefined;
  const { country, regionName, city } = answer.value ?? {};
  return { country, state_name: regionName, city };
}
