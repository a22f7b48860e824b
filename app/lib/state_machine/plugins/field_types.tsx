/*
 * Fills the registry of field types by running a single `addFieldTypes` call, so the module has to
 * be imported before a form looks up its fields. An entry that is an object is ready at once: it
 * names the widget, and where needed the checks, the format or a model of its own. An entry that
 * is a function is fetched first and gives such an object later. `text_editor` lies between the
 * two: its type is known from the start, and only its widget is loaded later, with an empty box in
 * its place until then.
 */
import { OutstandingOrderNo as OutstandingOrder } from '../../forms/outstanding_order_number';
import { SelectField } from '../../forms/select_field';
import { DateWithTime } from '../../forms/validators';
import { loadedLater } from '../../views/loaded_later';
import { choiceChecks, dateChecks, numberChecks, textChecks } from '../checks';
import { AsyncCombo } from '../views/async_combo';
import { Check } from '../views/check';
import { CheckList } from '../views/check_list';
import { Checkbox } from '../views/checkbox';
import { Combo } from '../views/combo';
import { CaptionedDateTime } from '../views/date_time_picker';
import { FileField } from '../views/file_field';
import { ImageUpload } from '../views/image_upload';
import { NonEditableTable } from '../views/non_editable_table';
import { NumberField } from '../views/number_field';
import { OutstandingOrderNo } from '../views/outstanding_order_no';
import { Radio } from '../views/radio';
import { Rating } from '../views/rating';
import { ScoreBadge } from '../views/score_badge';
import { SearchableCombo } from '../views/searchable_combo';
import { textField } from '../views/text_field';
import { TimeSpent } from '../views/time_spent';
import { Timer } from '../views/timer';
import { DateEntry, TypedDateTime, TypedTime } from '../views/typed_date';
import { TypedText, TypedTextBlock } from '../views/typed_text';
import { addFieldTypes } from './registry';

/**
 * Every type of field that a form can have. What a form can do without at first stands in a place of its own, and
 * arrives with the first form that has such a field.
 */
addFieldTypes({
  text: { Widget: textField(TypedText), checks: textChecks },
  text_block: { Widget: textField(TypedTextBlock) },
  text_editor: {
    Widget: loadedLater(
      () => import('../views/text_editor').then(({ TextEditor }) => TextEditor),
      <div class="field box editor-coming" />,
    ),
  },
  number: { Widget: NumberField, checks: numberChecks },
  date: { Widget: textField(DateEntry), checks: dateChecks },
  datetime: { Widget: textField(TypedDateTime), checks: dateChecks, format: DateWithTime },
  datetime_calendar: { Widget: textField(CaptionedDateTime), format: DateWithTime },
  time: { Widget: textField(TypedTime) },

  master: { Widget: Combo },
  local: { Widget: Combo, checks: choiceChecks },
  'searchable-combo': { Widget: SearchableCombo },
  async_combo: {
    Widget: AsyncCombo,
    // The options of this field can arrive after the form was drawn, so its model gets `changed`
    // to report that. `??` lets a start value of `0` or `false` through; only a lacking one
    // becomes `null`.
    model: (definition, { changed }, validators) =>
      new SelectField(definition.value ?? null, validators, definition, changed),
  },
  outstanding_order_no: {
    Widget: OutstandingOrderNo,
    // Starts with `null` whatever value the definition has. It is given the customer instead,
    // which is `null` when the form was opened for none.
    model: (definition, { custId }, validators) => new OutstandingOrder(null, validators, definition, custId),
  },
  boolean: { Widget: Check },
  radio: { Widget: Radio },
  checkbox: { Widget: Checkbox },
  checkbox_list: { Widget: Checkbox },
  checklist: { Widget: CheckList },

  file: { Widget: FileField, holdsFiles: true },
  image_upload: { Widget: ImageUpload, holdsFiles: true },
  table: { Widget: NonEditableTable },
  time_spent: { Widget: TimeSpent },
  timer: { Widget: Timer },
  rating: { Widget: Rating },
  score_rating: { Widget: ScoreBadge },

  // From here on the entries are functions, and that is what marks a type as one to be fetched.
  // Written as a plain object with a static import, it would be loaded along with the registry.
  // The name after the import is the module's export, which often differs from the type's name.
  customer_contacts: async () => (await import('../../forms/customer_contacts')).customerContacts,
  lead_contacts: async () => (await import('../../forms/lead_contacts')).leadContacts,
  // Shares its module with `address_select`, but takes another export: the two types aren't
  // interchangeable.
  customer_address: async () => (await import('../../forms/address')).customerAddress,
  address_select: async () => (await import('../../forms/address')).leadAddress,
  customer_images: async () => (await import('../../forms/customer_images')).customerImages,
  activity_date: async () => (await import('../../forms/activity_date')).activityDate,
  logistics: async () => (await import('../../forms/logistics')).logistics,
  order_split_product: async () => (await import('../../forms/order_splits')).splitProducts,
  passengers: async () => (await import('../../forms/passengers')).passengers,
  user_defined_questions: async () => (await import('../../forms/user_defined_questions')).userQuestions,
  // The five order types name the same module. A module is evaluated once however often it is
  // imported, so a form with several of them doesn't load it again.
  quotation_license_order: async () => (await import('../../forms/quotations')).licences,
  quotation_service_order: async () => (await import('../../forms/quotations')).services,
  quotation_upgradation_order: async () => (await import('../../forms/quotations')).upgradations,
  quotation_asa_order: async () => (await import('../../forms/quotations')).asa,
  quotation_subscription_order: async () => (await import('../../forms/quotations')).subscriptions,

  // The modules of these last three export a bare component, so it is wrapped as the `Widget` of a
  // type here. The ones above export a whole type.
  banner: async () => ({ Widget: (await import('../../../task_kit/views/dsl_banner')).DslBanner }),
  'range-dates': async () => ({
    Widget: (await import('../../../task_kit/views/range_date_selector')).RangeDateSelector,
  }),
  'toggle-boolean': async () => ({
    Widget: (await import('../../../task_kit/views/toggle_boolean')).ToggleBoolean,
  }),
});
