/*
 * Follows a composite field through a form with a small model of its own: taking a value late,
 * holding the form back, being submitted and hearing of the acceptance. Fake timers decide when
 * the model has taken its value.
 */
import { expect, test, vi } from 'vitest';
import { events } from '../../../context/events';
import { scenario } from '../scenario';
import type { CompositeModel, FormAccepted } from './composite_type';
import { addFieldTypes } from './registry';

/** Travellers, of whom there has to be one, and each has to have a name. */
class Passengers implements CompositeModel {
  /**
   * Static, because the form builds the model and the test never gets hold of the instance.
   */
  static accepted = vi.fn();
  private names: readonly string[] = [];

  getState = () => ({ valid: this.names.length > 0 && !this.names.includes('') });
  getData = () => this.names;
  formAccepted = (answer: FormAccepted) => Passengers.accepted(answer);

  /** Answers late, like a field that first asks the server about its value. */
  setValue(names: unknown, done: () => void): void {
    setTimeout(() => {
      this.names = names as string[];
      // Called after the names are in place, since the form reads the state again on this call.
      done();
    });
  }
}

test('a composite field takes part in the form, and hears when it was accepted', async () => {
  vi.useFakeTimers();
  addFieldTypes({ travellers: { model: () => new Passengers() } });
  const form = scenario({ trip: {}, travellers: { type: 'travellers' } });
  form.expectShown('trip', 'travellers').expectSavable(false);
  // Not savable because the names haven't arrived yet. After the timers have run it is the empty
  // second name that holds the form back.
  form.answer('travellers', ['Ann', '']).expectSavable(false);
  vi.runAllTimers();
  form.expectSavable(false);
  form.answer('travellers', ['Ann', 'Bob']);
  vi.runAllTimers();
  form.expectSavable();
  // Real timers are back before the submission is awaited, so nothing in it waits on a stopped
  // clock.
  vi.useRealTimers();

  await form.serverAnswers({ lead_code: 77, attachment_id: '5' }).submit();
  expect(form.requests[0]?.body).toMatchObject({ trip: null, travellers: ['Ann', 'Bob'] });
  // The number `77` from the answer's `lead_code` reaches the field as text.
  expect(Passengers.accepted).toHaveBeenCalledWith({
    custId: '77',
    attachmentId: '5',
    attachmentPurpose: null,
  });
});

test('the form shows a value that a rule gave to a composite field as soon as the field has taken it', () => {
  vi.useFakeTimers();
  addFieldTypes({ travellers: { model: () => new Passengers() } });
  const travellers = { type: 'value_setter', target: ['travellers'], onValue: { alone: ['Ann'] } };
  const form = scenario({ trip: { modifications: [travellers] }, travellers: { type: 'travellers' } });
  form.answer('trip', 'alone').expectSavable(false);
  const drawn = vi.fn();
  // Bound after the answer, so that only the drawing caused by `done` is counted.
  form.bus.bind(events.models.changed, drawn);
  vi.runAllTimers();
  expect(drawn).toHaveBeenCalledOnce();
  form.expectSavable();
  vi.useRealTimers();
});

test('a composite field that has not been loaded leaves the rest of its form in use', async () => {
  // The loading fails, and the field drops out: its required check doesn't block the form, and its
  // name isn't submitted.
  addFieldTypes({ travellers: () => Promise.reject() });
  const form = scenario({ trip: {}, travellers: { type: 'travellers', validators: [] } });
  form.expectShown('trip').expectSavable();
  await form.submit();
  expect(form.requests[0]?.body).not.toHaveProperty('travellers');
});
