import type { IdLabel } from '../models/records';

/** The looks of a status, by its id. */
const TONES: Readonly<Record<number, string>> = { 1: 'rejected', 2: 'progress', 4: 'pending', 8: 'approved' };

export const StatusTag = ({ status }: { status: IdLabel }) => (
  <span class={`tag ${TONES[status.id] ?? 'neutral'}`}>{status.label}</span>
);
