/*
 * Checks what becomes of pictures taken for a form once it is submitted: they are uploaded for the
 * owner that the answer names, waited for while on their way, or reported as lost. The form's bus
 * carries the events that add and remove pictures, while a replaced Uploader.addJob and a bound
 * alert event record the outcome.
 */
import { expect, test, vi } from 'vitest';
import { EventBus } from '../../../context/bus';
import { events } from '../../../context/events';
import type { Answer } from '../../../platform/answer';
import { Uploader } from '../../jobs/uploader';
import { FormListeners } from '../../state_machine/form_listeners';
import { formOf, scenario } from '../../state_machine/scenario';

const { addCustomerImage, removeCustomerImage } = events.customers;
const picture = (content: string) => `data:image/jpeg;base64,${content}`;

/** A form for which pictures were taken. `uploads` holds what was handed to the upload queue. */
function formWith(...contents: string[]) {
  const context = { bus: new EventBus() };
  const form = scenario({ customer_images: { type: 'customer_images' }, remarks: {} }, { context });
  // The listeners come before the loop below, which would otherwise trigger events that nobody
  // hears.
  FormListeners(form.bus, { addCustomerImage, removeCustomerImage }, form.form);
  for (const content of contents) form.bus.trigger(addCustomerImage, picture(content));
  const uploads: object[] = [];
  // No upload runs. The data of each job is noted instead, in the order of the calls.
  vi.spyOn(Uploader, 'addJob').mockImplementation((job) => void uploads.push(job.getData()));
  const alerts: unknown[] = [];
  context.bus.bind(events.ui.alert, (message) => alerts.push(message));
  return { form, uploads, alerts };
}

// The number 77 is expected as the text '77'. An attachment id without a purpose is dropped, so
// the second case leaves only the lead code, while the third has both and needs no lead code.
test.each([
  [{ lead_code: 77 }, { lead_code: '77' }],
  [{ lead_code: 'L-7', attachment_id: 5 }, { lead_code: 'L-7' }],
  [
    { attachment_id: 5, attachment_purpose: 'visit' },
    { id: '5', purpose: 'visit' },
  ],
])('after the answer %j each picture is uploaded for %j', async (answer, owner) => {
  const { form, uploads, alerts } = formWith('shop', 'street', 'counter');
  // This takes out 'shop'. File names count the pictures that are left, so 'street' becomes
  // image0.jpg.
  form.bus.trigger(removeCustomerImage, 0);
  form.expectSavable();
  await form.serverAnswers(answer).submit();
  expect(form.requests[0]?.body).not.toHaveProperty('customer_images');
  const upload = { key: 'customer_image_upload', lead_code: undefined, id: undefined, purpose: undefined };
  expect(uploads).toEqual([
    { ...upload, ...owner, image: 'street', fileName: 'image0.jpg' },
    { ...upload, ...owner, image: 'counter', fileName: 'image1.jpg' },
  ]);
  expect(alerts).toEqual([]);
});

test('a picture that is still on its way is waited for, also when the next record is opened meanwhile', async () => {
  const { form, uploads } = formWith('shop');
  // Holds the resolve function of each promised picture, so that the test decides when and in what
  // order they arrive.
  const arrivals: ((answer: Answer<string>) => void)[] = [];
  const take = () => form.bus.trigger(addCustomerImage, new Promise((arrive) => arrivals.push(arrive)));
  take();
  take();
  form.expectSavable();
  // Not awaited yet: the request must stay unsent while two pictures are pending, even after
  // another form has been opened.
  const saved = form.serverAnswers({ lead_code: 77 }).submit();
  await form.open({ id: 'next', data: formOf({ customer_images: { type: 'customer_images' } }) });
  expect(form.requests).toEqual([]);
  // The later picture settles first, and fails. It drops out of the list, while 'street' still
  // takes its own place behind 'shop'.
  arrivals[1]?.({ ok: false, reason: 'No Image Selected' });
  arrivals[0]?.({ ok: true, value: picture('street') });
  await saved;
  expect(uploads).toMatchObject([{ image: 'shop' }, { image: 'street' }]);
  expect(form.shown('customer_images').element).toMatchObject({ imageSources: [] });
});

test('pictures that the server gives no place are not lost without a word', async () => {
  const { form, uploads, alerts } = formWith('shop');
  await form.submit();
  expect(alerts).toEqual([expect.stringContaining('its pictures are not')]);

  // Without pictures nothing can be lost, so the same kind of answer raises no alert.
  const without = formWith();
  await without.form.submit();
  expect(without.alerts).toEqual([]);
  expect([...uploads, ...without.uploads]).toEqual([]);
});
