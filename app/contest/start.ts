/*
 * Builds an entry form that loads from one address and submits to another, and binds its events
 * before returning it.
 */
import type { EventBus } from '../context/bus';
import { EntryForm } from '../lib/state_machine/entry_form';
import { ContestListeners } from './listeners';

export function start(bus: EventBus): EntryForm {
  const model = new EntryForm(bus, {
    path: '/vantro/contest_dsl.php',
    submitPath: '/vantro/contest_dsl_submit.php',
  });
  ContestListeners(bus, model);
  return model;
}
