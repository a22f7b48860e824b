import { Check } from 'lucide-preact';
import { memo } from 'preact/compat';
import type { WidgetProps } from '../types';
import { listAt } from './lib';
import './widgets.css';

/** What is done or included, each with its tick. Nothing here can be changed. */
export const CheckList = memo(({ element, local }: WidgetProps) => {
  const { id, label, lookup } = element.object;
  return (
    <div class="field">
      <p class="caption" id={`${id}-caption`}>
        {label}
      </p>
      <ul aria-labelledby={`${id}-caption`}>
        {listAt<string>(local, lookup).map((text) => (
          <li key={text} class="check-line">
            <Check />
            {text}
          </li>
        ))}
      </ul>
    </div>
  );
});
