/*
 * Pairs the materials editor with a factory that makes a fresh model.
 */
import type { FieldType } from '../../state_machine/plugins/field_type';
import { LogisticsEditor } from './editor';
import { Logistics } from './logistics';

export const logistics: FieldType = { Editor: LogisticsEditor, model: () => new Logistics() };
