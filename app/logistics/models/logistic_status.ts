import type { LogisticRequest } from '../../context/events/logistics';

export type LogisticStatus = 'pending' | 'sent' | 'acknowledged' | 'unknown';

const STATUSES: Readonly<Record<string, LogisticStatus>> = { 1: 'pending', 2: 'sent', 3: 'acknowledged' };

/** How far a request has come. Of some the server doesn't know it. */
export const statusOf = ({ status }: LogisticRequest): LogisticStatus =>
  STATUSES[String(status)] ?? 'unknown';
