import type { Part } from '../missing';
import type { FormElement, WidgetProps } from '../types';

/** What a form hands to the editor of a composite field. Nothing here is rebuilt on a drawing. */
export interface CompositeField<State = never> extends Omit<WidgetProps, 'element'> {
  element: FormElement<State>;
  /** The route's values for the page that shows the form. */
  routingOpts: RoutingOptions;
}

export interface RoutingOptions {
  readonly page?: string;
  readonly action?: string;
  readonly subAction?: string;
  readonly [other: string]: unknown;
}

/** The model of a field that holds more than one value, such as an address. */
export interface CompositeModel {
  /** The same object for as long as nothing of the field changed. It tells what the field lacks. */
  getState(): Part;
  /** What is submitted for the field. Without it, that is the `value` of the field's state, if it has one. */
  getData?(): unknown;
  /** Takes a value that the form sets. `done` tells the form of work that ended later. */
  setValue?(value: unknown, done: () => void): void;
  /** Takes what stands in the field but isn't its value yet, such as a date that lacks its time. */
  type?(text?: string): void;
  /** What is still on its way into the field. The form goes out once it is there. */
  readonly coming?: readonly Promise<unknown>[];
  /** What the user has put in, as plain data that outlasts a restart of the app. */
  getDraft?(): unknown;
  /** Puts it back into the field once the form has been loaded again. */
  putDraft?(draft: unknown): void;
  /** Does what has to follow once the server has accepted the form, such as uploading pictures. */
  formAccepted?(answer: FormAccepted): void;
}

export interface FormAccepted {
  /** The customer whom the form was about, or who was created by it. */
  readonly custId: string | null;
  readonly attachmentId: string | null;
  readonly attachmentPurpose: string | null;
}
