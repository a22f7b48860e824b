import { useLayoutEffect } from 'preact/hooks';
import type { FieldDefinition, FormElement, WidgetProps } from '../types';
import { fieldInSection, isSame, isUnset, listAt, type OptionRecord } from './lib';

type Records = readonly OptionRecord[];

/** Whether a select offers one of the form's own lists instead of master data. */
const isFromForm = ({ type, lookup_from: source }: FieldDefinition): boolean =>
  type === 'local' || (type === 'searchable-combo' && source === 'local');

/** The whole list that a select's definition points to. */
const wholeList = ({ element: { object }, masterStore, local }: WidgetProps): Records =>
  listAt(isFromForm(object) ? local : masterStore, object.lookup);

/** The records that a "master" or "local" select offers, after all filters that its definition names. */
export function comboOptions(props: WidgetProps): Records {
  const { element, allElements } = props;
  const { parent, lookup_filter: flag, disabled } = element.object;
  const flagged = (records: Records) => (flag ? records.filter((record) => record[flag]) : records);
  if (parent) return flagged(matchingParent(wholeList(props), element, allElements));
  // Nothing can be chosen there, but what was chosen has to show.
  if (disabled) return wholeList(props);
  return additionallyFiltered(withoutRepeats(flagged(wholeList(props))), element, allElements);
}

/** The records that a "searchable-combo" offers. */
export function searchableComboOptions(props: WidgetProps): Records {
  const { element, allElements } = props;
  return element.object.parent
    ? matchingParent(wholeList(props), element, allElements)
    : withoutRepeats(wholeList(props));
}

/** Keeps what belongs to the value of the parent field, which must stand in the same section. */
function matchingParent(records: Records, field: FormElement, allElements?: readonly FormElement[]): Records {
  const { parent = '', filter_key: key = '' } = field.object;
  const value = fieldInSection(parent, field, allElements)?.element.value;
  if (isUnset(value)) return records;
  return records.filter((record) => [record[key]].flat().some((owner) => isSame(owner, value)));
}

function additionallyFiltered(
  records: Records,
  { object }: FormElement,
  allElements: readonly FormElement[] = [],
) {
  const { lookup_addtional_filter: key, lookup_addtional_filter_default_keys: defaults } = object;
  if (!key) return records;
  const driver = allElements.find((field) => field.object.id === object.lookup_addtional_filter_parent_key);
  const value = driver?.element.value;
  if (!isUnset(value)) return records.filter((record) => contains(record[key], value));
  return defaults ? records.filter(({ id }) => defaults.some((kept) => isSame(kept, id))) : records;
}

const contains = (property: unknown, value: unknown): boolean =>
  Array.isArray(property)
    ? property.some((entry) => isSame(entry, value))
    : !isUnset(property) && String(property).includes(String(value));

const unrepeated = new WeakMap<Records, Records>();

/** Gives the same list each time, so that the selects that share it also share its entries. */
function withoutRepeats(records: Records): Records {
  const ids = new Set<string>();
  const list =
    unrepeated.get(records) ?? records.filter(({ id }) => !ids.has(String(id)) && ids.add(String(id)));
  unrepeated.set(records, list);
  return list;
}

/**
 * Takes back the choice that the field's own filters hide, for it would be sent unseen. So is any choice that a list
 * lacks which follows another field. Master data that isn't there at all, since it may still be on its way, says
 * nothing about the choice.
 */
export function useLostChoice(props: WidgetProps, offered: Records): void {
  const { element, dataChangeHandler } = props;
  const { id, parent, options } = element.object;
  const { value } = element.element;
  const isChosen = (record: OptionRecord) => isSame(record.id, value);
  const isHidden = () => {
    const all = wholeList(props);
    return parent ? isFromForm(element.object) || all.length > 0 : all.some(isChosen);
  };
  const isLost = options !== 'multi' && !isUnset(value) && !offered.some(isChosen) && isHidden();
  useLayoutEffect(() => {
    if (!isLost) return;
    const nextTurn = setTimeout(() => dataChangeHandler(id, null));
    return () => clearTimeout(nextTurn);
  }, [isLost, value, id, dataChangeHandler]);
}
