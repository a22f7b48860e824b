import { expect, test, vi } from 'vitest';
import { EventBus } from '../../../context/bus';
import { events } from '../../../context/events';
import { Uploader } from '../../jobs/uploader';
import { FormListeners } from '../../state_machine/form_listeners';
import { addCompositeTypes } from '../../state_machine/plugins/composite_types';
import { scenario } from '../../state_machine/scenario';
import { compositeTypes } from '.';

addCompositeTypes(compositeTypes);

const { addCustomerImage, removeCustomerImage } = events.customers;
const picture = (content: string) => `data:image/jpeg;base64,${content}`;

/** A form for which pictures were taken. `uploads` holds what was handed to the upload queue. */
function formWith(...contents: string[]) {
  const context = { bus: new EventBus() };
  const form = scenario({ customer_images: { type: 'customer_images' }, remarks: {} }, { context });
  FormListeners(form.bus, { addCustomerImage, removeCustomerImage }, form.form);
  for (const content of contents) form.bus.trigger(addCustomerImage, picture(content));
  const uploads: object[] = [];
  vi.spyOn(Uploader, 'addJob').mockImplementation((job) => void uploads.push(job.getData()));
  const alerts: unknown[] = [];
  context.bus.bind(events.ui.alert, (message) => alerts.push(message));
  return { form, uploads, alerts };
}

test.each([
  [{ lead_code: 77 }, { lead_code: '77' }],
  [{ lead_code: 'L-7', attachment_id: 5 }, { lead_code: 'L-7' }],
  [
    { attachment_id: 5, attachment_purpose: 'visit' },
    { id: '5', purpose: 'visit' },
  ],
])('after the answer %j each picture is uploaded for %j', async (answer, owner) => {
  const { form, uploads, alerts } = formWith('shop', 'street', 'counter');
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

test('pictures that the server gives no place are not lost without a word', async () => {
  const { form, uploads, alerts } = formWith('shop');
  await form.submit();
  expect(alerts).toEqual([expect.stringContaining('its pictures are not')]);

  const without = formWith();
  await without.form.submit();
  expect(without.alerts).toEqual([]);
  expect([...uploads, ...without.uploads]).toEqual([]);
});
