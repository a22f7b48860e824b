import type { ComponentProps } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { AddButton } from './add_button';

interface Props extends Omit<ComponentProps<typeof AddButton>, 'button'> {
  /** How many lines there are. */
  lines: number;
}

/** The button under the panels of a field's lines. Whoever adds a line goes on at its heading. */
export function AddLine({ lines, onAdd, ...rest }: Props) {
  const button = useRef<HTMLButtonElement>(null);
  const isAdding = useRef(false);
  useLayoutEffect(() => {
    const panel = button.current?.parentElement?.previousElementSibling;
    if (isAdding.current) panel?.querySelector('button')?.focus();
    isAdding.current = false;
  }, [lines]);
  const add = () => {
    isAdding.current = true;
    onAdd();
  };
  return <AddButton {...rest} button={button} onAdd={add} />;
}
