import { type LucideIcon, Plus } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';

interface Props {
  /** How many lines there are. */
  lines: number;
  icon?: LucideIcon;
  onAdd: () => void;
  children: ComponentChildren;
}

/** The button under the panels of a field's lines. Whoever adds a line goes on at its heading. */
export function AddLine({ lines, icon: Icon = Plus, onAdd, children }: Props) {
  const button = useRef<HTMLButtonElement>(null);
  const isAdding = useRef(false);
  useLayoutEffect(() => {
    if (isAdding.current) button.current?.previousElementSibling?.querySelector('button')?.focus();
    isAdding.current = false;
  }, [lines]);
  const add = () => {
    isAdding.current = true;
    onAdd();
  };
  return (
    <button ref={button} type="button" class="add" onClick={add}>
      <Icon />
      {children}
    </button>
  );
}
