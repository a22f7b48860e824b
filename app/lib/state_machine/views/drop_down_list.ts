import type { OptionRecord } from './lib';
import { tagGroups } from './tag_groups';

/** What a drop-down offers of its records. */
interface DropDownList {
  /** Copied into each drop-down that has these records, since making long lists anew for each one takes its time. */
  readonly entries: DocumentFragment;
  /** What a choice is reported as, by its value in the drop-down. */
  readonly choices: ReadonlyMap<string, string>;
}

const made = new WeakMap<readonly OptionRecord[], Map<string, DropDownList>>();

/** The list for these records, of which `id` and `name` are the properties that hold an entry's value and text. */
export function dropDownList(records: readonly OptionRecord[], id: string, name: string): DropDownList {
  const lists = made.get(records) ?? new Map<string, DropDownList>();
  const properties = `${id} ${name}`;
  const list = lists.get(properties) ?? makeList(records, id, name);
  made.set(records, lists.set(properties, list));
  return list;
}

function makeList(records: readonly OptionRecord[], id: string, name: string): DropDownList {
  const entries = document.createDocumentFragment();
  const choices = new Map<string, string>();
  const groups = tagGroups(records);
  for (const record of groups.length > 0 ? [] : records) {
    const text = String(record[name] ?? '');
    const value = String(record[id] ?? text);
    choices.set(value, value);
    entries.append(entry(text, value));
  }
  for (const [tag, tagged] of groups) {
    const group = document.createElement('optgroup');
    group.label = tag;
    for (const record of tagged) {
      const value = String(record.id);
      // A record of a group is reported by its id as it came.
      choices.set(value, record.id);
      group.append(entry(String(record.name ?? ''), value));
    }
    entries.append(group);
  }
  return { entries, choices };
}

function entry(text: string, value: string): HTMLOptionElement {
  const option = document.createElement('option');
  option.value = value;
  option.textContent = text;
  return option;
}
