import { event } from '../event';

export const address = {
  forPincode: event<[pincode: string, fill: (address: Readonly<Record<string, unknown>>) => void]>(
    'app::master::addr::forPincode(pincode)',
  ),
} as const;
