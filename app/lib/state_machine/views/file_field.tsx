/*
 * Lists the documents of a form field, with a button to remove each and a picker that adds more.
 * The entries and both handlers come from `fileList`, so nothing is kept here.
 */
import { Paperclip, Plus, X } from 'lucide-preact';
import { BarIcon } from '../../views/bar_icon';
import type { WidgetProps } from '../types';
import { Field } from './field';
import { FilePicker, fileList } from './picked_files';
import './file_field.css';

/** Documents that go to the server with the form. */
export function FileField(props: WidgetProps) {
  const { entries, add, remove } = fileList(props);
  return (
    <Field element={props.element} group>
      {entries.length === 0 && <p class="tip"> No Document </p>}
      <ul>
        {entries.map((entry, place) => {
          // An entry is a plain text or an object with a name. Names can repeat, so the key
          // includes the place, and removal goes by place too.
          const name = typeof entry === 'string' ? entry : entry.name;
          return (
            <li key={`${place} ${name}`} class="file">
              <Paperclip />
              <span class="file-name">{name}</span>
              <BarIcon label={`Remove ${name}`} icon={X} class="edge" onClick={() => remove(place)} />
            </li>
          );
        })}
      </ul>
      <FilePicker label="Add" multiple className="more" onPick={add}>
        <Plus />
        Add
      </FilePicker>
    </Field>
  );
}
