import { event } from '../event';

export const address = {
  forPincode: event('app::master::addr::forPincode(pincode)'),
} as const;
