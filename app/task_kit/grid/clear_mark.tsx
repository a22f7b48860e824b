import { X } from 'lucide-preact';
import { BarIcon } from '../../lib/views/bar_icon';

/** Takes the filter of a column back. */
export const ClearMark = ({ label, onClick }: { label: string; onClick: () => void }) => (
  <BarIcon label={`Clear filter of ${label}`} icon={X} class="grid-icon" onClick={onClick} />
);
