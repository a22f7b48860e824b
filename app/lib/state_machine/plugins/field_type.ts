import type { ComponentType, FunctionComponent } from 'preact';
import type { Validator } from '../../forms/validators';
import type { TypeChecks } from '../checks';
import type { FormOwner } from '../form_options';
import type { FieldDefinition, WidgetProps } from '../types';
import type { CompositeField } from './composite_type';
import type { FieldModel } from './registry';

/** What a form gives to its fields' models. */
export interface FormOfField {
  readonly owner?: FormOwner;
  /** The form's own lists. */
  readonly local: Readonly<Record<string, unknown>>;
  /** The customer whom the form was opened for, if it was opened for one. */
  readonly custId: string | null;
  /** Tells the form that a field changed of itself, as when options have arrived. */
  readonly changed: () => void;
}

/** All that the app knows of one type of field. */
export interface FieldType {
  readonly Widget?: FunctionComponent<WidgetProps>;
  /** In place of a widget, for a value that has an inside, such as an address. */
  readonly Editor?: ComponentType<CompositeField>;
  /** Builds what holds the value; a `FormField`, when nothing else is given. */
  readonly model?: (
    definition: Readonly<FieldDefinition>,
    form: FormOfField,
    validators: readonly Validator[],
  ) => FieldModel;
  /** What a definition can ask of the value, besides what it can ask of any. */
  readonly checks?: TypeChecks;
  /** What every value has to look like. */
  readonly format?: () => Validator;
  /** The field looks different when any other one of its form has changed. */
  readonly readsForm?: boolean;
  /** The value consists of files, which follow the form in requests of their own. */
  readonly holdsFiles?: boolean;
}

/** A type that arrives with the first form that has such a field. */
export type LaterType = () => Promise<FieldType>;

/** By the type's name in form definitions. */
export type FieldTypes = Readonly<Record<string, FieldType | LaterType>>;
