import type { ComponentChildren } from 'preact';
import { classes } from '../../views/classes';
import type { WidgetProps } from '../types';
import { isUnset } from './lib';
import './picked_files.css';

/** A file from the phone, or the name or address of one that the server has already. */
export type FileEntry = File | string;

/** The files of a field, and the ways to change them. */
export function fileList({ element, dataChangeHandler }: WidgetProps) {
  const { value } = element.element;
  const entries: readonly FileEntry[] = isUnset(value) ? [] : [value].flat().filter(isFile);
  const report = (changed: readonly FileEntry[]) =>
    dataChangeHandler(element.object.id, changed.length > 0 ? changed : null);
  return {
    entries,
    add: (files: readonly File[]) => files.length > 0 && report([...entries, ...files]),
    remove: (place: number) => report(entries.filter((_, other) => other !== place)),
  };
}

const isFile = (entry: unknown): entry is FileEntry => typeof entry === 'string' || entry instanceof File;

interface Props {
  label: string;
  accept?: string;
  multiple?: boolean;
  className: string;
  onPick: (files: File[]) => void;
  /** What the picker looks like. */
  children: ComponentChildren;
}

/** Opens the phone's file picker. */
export const FilePicker = ({ label, accept, multiple, className, onPick, children }: Props) => (
  <span class={classes('file-picker', className)}>
    {children}
    <input
      type="file"
      aria-label={label}
      accept={accept}
      multiple={multiple}
      onChange={({ currentTarget }) => {
        const files = [...(currentTarget.files ?? [])];
        // Emptied, the picker also reports the same file when it is picked again.
        currentTarget.value = '';
        onPick(files);
      }}
    />
  </span>
);
