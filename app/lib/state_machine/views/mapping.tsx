import type { FunctionComponent } from 'preact';
import { loadedLater } from '../../views/loaded_later';
import type { WidgetProps } from '../types';
import { AsyncCombo } from './async_combo';
import { Check } from './check';
import { CheckList } from './check_list';
import { Checkbox } from './checkbox';
import { Combo } from './combo';
import { FileField } from './file_field';
import { ImageUpload } from './image_upload';
import { NonEditableTable } from './non_editable_table';
import { NumberField } from './number_field';
import { OutstandingOrderNo } from './outstanding_order_no';
import { Radio } from './radio';
import { Rating } from './rating';
import { ScoreBadge } from './score_badge';
import { SearchableCombo } from './searchable_combo';
import { TextField } from './text_field';
import { TimeSpent } from './time_spent';
import { Timer } from './timer';

type Widget = FunctionComponent<WidgetProps>;

/** The widget of each field type. A new type is a file in this folder and a line here. */
const mapping: Readonly<Record<string, Widget>> = {
  master: Combo,
  local: Combo,
  'searchable-combo': SearchableCombo,
  async_combo: AsyncCombo,
  boolean: Check,
  radio: Radio,
  checkbox: Checkbox,
  checkbox_list: Checkbox,
  checklist: CheckList,
  file: FileField,
  image_upload: ImageUpload,
  outstanding_order_no: OutstandingOrderNo,
  text: TextField,
  text_block: TextField,
  date: TextField,
  datetime: TextField,
  datetime_calendar: TextField,
  time: TextField,
  number: NumberField,
  text_editor: loadedLater(
    () => import('./text_editor').then(({ TextEditor }) => TextEditor),
    <div class="field box editor-coming" />,
  ),
  table: NonEditableTable,
  time_spent: TimeSpent,
  rating: Rating,
  timer: Timer,
  score_rating: ScoreBadge,
};

/** Values of a definition's `options` that choose the widget, whatever the field's type. */
const OVERRIDES = ['radio', 'checkbox', 'checkbox_list', 'checklist'];

/** The widget of a field, or nothing for a type that this app doesn't know. */
export const getElementForKey = (type: string, options?: string): Widget | undefined =>
  mapping[options && OVERRIDES.includes(options) ? options : type];
