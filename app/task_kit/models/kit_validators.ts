import { includesId } from '../../lib/forms/choices';
import * as formChecks from '../../lib/forms/validators';
import type { Check } from './form_field_model';

const { ContactNumber, Email, MaxLength, MinLength } = formChecks;

/** Hosts have a dot for the form engine. */
const LOCALHOST = /^(https?:\/\/)?localhost(?![^:/?#])/i;

/** What `FormFieldModel` can ask of its value. Where the form engine's checks are as strict, they are the same. */
export const KitValidators = {
  ContactNumber,
  Email,
  MaxLength,
  MinLength,

  /** 0 counts as no value. */
  Required:
    (message = 'This field is required'): Check =>
    (value) =>
      (typeof value === 'string' ? value.trim() : value) ? undefined : message,

  /** Texts may begin with zeros. */
  WholeNumeric:
    (message = 'Only Numbers Allowed'): Check =>
    (value) => {
      const isWhole = typeof value === 'string' ? /^\d+$/.test(value) : Number.isInteger(value);
      return isWhole || !isTextOrNumber(value) ? undefined : message;
    },

  MobileNumber:
    (message = 'Invalid characters'): Check =>
    (value) =>
      typeof value === 'string' && !/^\+?\d+$/.test(value) ? message : undefined,

  Url: (): Check => {
    const check = formChecks.Url();
    return (value) => check(value && String(value).replace(LOCALHOST, '$1localhost.invalid'));
  },

  /** `expandOptions` has the message name what is allowed. */
  Enumerated: (expandOptions = true): Check => {
    const check = formChecks.Enumerated();
    return (value, meta) => {
      const message = check(value, meta);
      return message && !expandOptions ? 'Please choose a value from the list' : message;
    };
  },

  NotFromList:
    (message = 'Value already taken'): Check =>
    (value, meta) =>
      value && includesId(meta?.valid_values, value) ? message : undefined,
};

const isTextOrNumber = (value: unknown): boolean => typeof value === 'string' || typeof value === 'number';
