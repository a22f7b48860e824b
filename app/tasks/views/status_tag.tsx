import type { IdLabel } from '../models/records';
import './status_tag.css';

/** The looks of a status, by its id. */
const TONES: Readonly<Record<number, string>> = {
  1: 'rejected',
  2: 'progress',
  3: 'neutral',
  4: 'pending',
  5: 'converted',
  8: 'approved',
  9: 'aborted',
};

export const StatusTag = ({ status }: { status: IdLabel }) => (
  <span class={`tag status-tag ${TONES[status.id] ?? 'plain'}`}>{status.label}</span>
);
