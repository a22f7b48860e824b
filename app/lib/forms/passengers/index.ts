/*
 * Pairs the editor with its model, made anew on each call.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { PassengersEditor } from './editor';
import { Passengers } from './passengers';

export const passengers: FieldType = { Editor: PassengersEditor, model: () => new Passengers() };
