import { Check } from 'lucide-preact';
import type { WidgetProps } from '../types';
import { listAt, type OptionRecord } from './lib';
import './check_list.css';

/** What is done or included, each with its tick. Nothing here can be changed. */
export function CheckList({ element, local }: WidgetProps) {
  const { id, label, lookup } = element.object;
  return (
    <div class="field">
      <p class="caption" id={`${id}-caption`}>
        {label}
      </p>
      <ul aria-labelledby={`${id}-caption`}>
        {listAt<string | OptionRecord>(local, lookup).map((entry, place) => (
          <li key={place} class="check-line">
            <Check />
            {typeof entry === 'object' ? entry.name : entry}
          </li>
        ))}
      </ul>
    </div>
  );
}
