import type { ComponentChildren } from 'preact';
import { Pair } from '../../lib/views/pair';

interface Props {
  name: string;
  value: ComponentChildren;
  /** A long value takes the whole width, below its name. */
  separateLine?: boolean;
}

/** One value of a task or master. It stands in a `<dl class="card-body card-lead">`. */
export const NameValue = ({ name, value, separateLine }: Props) => (
  <Pair label={name} under={separateLine}>
    {value}
  </Pair>
);
