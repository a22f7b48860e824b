import { useEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { type DateInput, parseDate } from '../../lib/dates';
import type { FormElement } from '../../lib/state_machine/types';
import { isEmpty } from '../../lib/values';
import { WRONG_DATES } from '../models/claim_rules';

type Fields = readonly FormElement[];

/** Tells the user once about each pair of dates that can't be claimed for. */
export function useWrongDatesAlert(isFormShown: boolean, fields: Fields = []): void {
  const dates = wrongDates(fields);
  const told = useRef<string | undefined>(undefined);
  useEffect(() => {
    if (!isFormShown) return;
    if (dates && dates !== told.current) {
      BUS.trigger(events.ui.alert, WRONG_DATES, 'Info');
    }
    told.current = dates;
  }, [isFormShown, dates]);
}

/** The dates of a claim that doesn't end after its start, as one text. */
function wrongDates(fields: Fields): string | undefined {
  const [from, to] = ['from_date', 'to_date'].map((id) => valueIn(fields, id));
  if (isEmpty(from) || isEmpty(to)) return undefined;
  return parseDate(from).isBefore(parseDate(to)) ? undefined : `${from} ${to}`;
}

const valueIn = (fields: Fields, id: string) =>
  fields.find(({ object }) => object.id === id)?.element.value as DateInput;
