import type { ComponentType } from 'preact';
import { classes } from '../../lib/views/classes';
import './task_kit.css';

interface Props<Entry> {
  entries: readonly Entry[];
  /** Draws one entry, its `model`. It also gets whatever else the list is given. */
  entryRenderer: ComponentType<{ model: Entry }>;
  [other: string]: unknown;
}

/** Entries to the left and to the right of a line, in turn. */
export const TimelineView = <Entry,>(props: Props<Entry>) => (
  <ol class="two-sided">
    {props.entries.map((entry, place) => (
      <li key={place} class={classes('two-sided-entry', place % 2 === 1 && 'right')}>
        <props.entryRenderer model={entry} {...props} />
      </li>
    ))}
  </ol>
);

/** Entries one under the other. */
export const ListItemView = <Entry,>(props: Props<Entry>) => (
  <ul>
    {props.entries.map((entry, place) => (
      <li key={place}>
        <props.entryRenderer model={entry} {...props} />
      </li>
    ))}
  </ul>
);
