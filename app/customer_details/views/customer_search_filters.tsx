/*
 * Lays out the filters of the customer search as controls around values that are kept elsewhere.
 * Values come in through filters, and a change leaves through setFilter as an event with the
 * filter's name. Choices take their entries from the master lists. The small components further
 * down differ in how they read a value and in what they send when it changes.
 */
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { DateBox } from '../../lib/state_machine/views/date_box';
import { Box } from '../../lib/state_machine/views/field';
import { isSame, isUnset, optionsFor } from '../../lib/state_machine/views/lib';
import { SearchSelect } from '../../lib/state_machine/views/search_select';
import { fieldText, useTypedInput } from '../../lib/state_machine/views/typed_input';
import { isEmpty } from '../../lib/values';
import type { MasterEntry, MasterKey, MasterLists } from '../../master/master_lists';
import type { SearchOptions } from '../models/customers_state';
import { StateFilter } from './customer_search_state';

interface Props {
  masterStore: MasterLists;
  filters: SearchOptions['filters'];
}

/** What must be true of a customer besides its name. */
export function CustomerSearchFilters({ masterStore, filters }: Props) {
  // Takes the name and the present value from one argument, so the two can't drift apart. A filter
  // that isn't set gives undefined.
  const about = (filter: string) => ({ filter, value: filters[filter] });
  // A list that masterStore doesn't hold gives undefined entries and not an error, which is why
  // ChoiceProps has them as optional.
  const choice = (filter: string, list: MasterKey) => ({
    ...about(filter),
    entries: masterStore[list]?.values,
  });
  // The Event choice is left out while eventMaster is empty. The other choices are drawn whatever
  // their lists hold.
  return (
    <fieldset class="field fields">
      <legend class="caption">Filters:</legend>
      <TextFilter label="Pincode/Location" {...about('location')} />
      <div class="side-by-side">
        <SearchedFilter label="Country" {...choice('country', 'countries')} />
        <StateFilter {...about('state_name')} />
        <ChoiceFilter label="Customer Lifecycle" {...choice('customer_lifecycle', 'customerLifecycle')} />
        <ChoiceFilter label="Vertical" {...choice('vertical', 'vertical')} />
        <DateFilter label="Since" {...about('since')} />
        <TickFilter label="Reference" {...about('reference')} />
        <ChoiceFilter label="Satisfaction" {...choice('emotion', 'emotion')} />
        <ChoiceFilter label="Usage" {...choice('usage', 'usage')} />
        <SearchedFilter label="Product" {...choice('product', 'product')} />
        <ChoiceFilter label="Product Edition" {...choice('product_edition', 'productEdition')} />
        <ChoiceFilter label="ASA status" {...choice('asa_status', 'asaStatus')} />
        {!isEmpty(masterStore.eventMaster) && (
          <ChoiceFilter label="Event" {...choice('event', 'eventMaster')} />
        )}
      </div>
    </fieldset>
  );
}

/** Filters count from the next search on. */
export const setFilter = (filter: string, value: unknown): void =>
  BUS.trigger(events.customers.with_search_filter_options, filter, value);

interface FilterProps {
  label: string;
  /** The name under which the server knows it. */
  filter: string;
  /**
   * Its kind depends on the filter, so the controls convert it: text and dates through fieldText,
   * the tick through Boolean.
   */
  value: unknown;
}

interface ChoiceProps extends FilterProps {
  entries?: readonly MasterEntry[];
}

/**
 * The props arrive as single values, so memo can skip this control when another filter changes,
 * although about builds a new object at each drawing. What is typed goes out with each input
 * event, not when the field is left.
 */
const TextFilter = memo(({ label, filter, value }: FilterProps) => (
  <Box label={label} floating>
    <input
      {...useTypedInput<HTMLInputElement>(fieldText(value))}
      class="input"
      aria-label={label}
      placeholder={label}
      onInput={({ currentTarget }) => setFilter(filter, currentTarget.value)}
    />
  </Box>
));

const DateFilter = memo(({ label, filter, value }: FilterProps) => (
  <DateBox
    label={label}
    aria-label={label}
    value={fieldText(value)}
    onPick={(day) => setFilter(filter, day)}
  />
));

/**
 * Unticking sends false and not null, while a value that was never set also shows as unticked.
 */
const TickFilter = memo(({ label, filter, value }: FilterProps) => (
  <label class="choice">
    <input
      type="checkbox"
      class="tick"
      checked={Boolean(value)}
      onChange={({ currentTarget }) => setFilter(filter, currentTarget.checked)}
    />
    {label}
  </label>
));

const ChoiceFilter = memo(({ label, filter, value, entries }: ChoiceProps) => (
  <ComboFor
    aria-label={label}
    options={entries}
    selectedVal={value}
    changeHandler={(chosen) => setFilter(filter, chosen)}
  />
));

/**
 * SearchSelect works with lists, while the filter holds one value. Options that are the same as
 * the value go in as chosen, and the value of the first one chosen comes out.
 */
const SearchedFilter = memo(({ label, filter, value, entries }: ChoiceProps) => {
  const options = optionsFor(entries);
  // An unset value is kept from matching an option, so nothing shows as chosen then. An emptied
  // choice has no first entry and sends null.
  return (
    <SearchSelect
      label={label}
      entries={options}
      chosen={options.filter((option) => !isUnset(value) && isSame(option.value, value))}
      onChoose={([chosen]) => setFilter(filter, chosen?.value ?? null)}
    />
  );
});
