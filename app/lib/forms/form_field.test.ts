/*
 * Covers when a plain field runs its checks, and how a select field loads its options. For the
 * latter, fetch is replaced by a queue of answers that are used up one for each request. The tests
 * await asyncParams and then read the field's state, its options and the number of requests.
 */
import { expect, test, vi } from 'vitest';
import { FormField } from './form_field';
import { SelectField } from './select_field';
import { Email, MinLength, Required } from './validators';

test('a field complains only once its state is asked for, and keeps its state while nothing changes', () => {
  const field = new FormField(null, [Required()]);
  expect(field.getInitialState()).toEqual({ value: null, valid: true, messages: [] });
  const empty = field.getState();
  expect(empty).toEqual({ value: null, valid: false, messages: ['This field is required'] });
  // The value is the same null as before, so the state is not replaced and the very same record
  // comes back.
  field.setValue(null);
  expect(field.getState()).toBe(empty);

  field.validators = [Email(), MinLength(20)];
  field.setValue('ann');
  const wrong = field.getState();
  expect(wrong.messages).toEqual(['Invalid Email address', 'Should be of min 20 chars long']);
  field.setValue('bob');
  // Both values fail both checks with the same texts, so the list of messages is kept although the
  // value has changed. That is why identity is compared here, not just content.
  expect(field.getState().messages).toBe(wrong.messages);
});

const options = [{ label: 'North', value: '1' }];

function select(more = {}, url = '/places.php') {
  const changed = vi.fn();
  return {
    changed,
    field: new SelectField('1', [], { id: 'place', type: 'async_combo', url, ...more }, changed),
  };
}

const respond = (...answers: (unknown | Error)[]) => {
  const request = vi.spyOn(globalThis, 'fetch');
  for (const answer of answers) {
    // A rejected fetch stands for a lost network, and anything else becomes a JSON response.
    if (answer instanceof Error) request.mockRejectedValueOnce(answer);
    else request.mockResolvedValueOnce(Response.json(answer));
  }
  return request;
};

test('options are loaded once for a query, from a list or from records', async () => {
  // Of these three only the first has both an id and a name. It becomes value '2' with label
  // 'South', and the others are left out.
  const damaged = { values: [{ id: '2', name: 'South' }, null, { id: '3' }] };
  const request = respond([...options, null, { value: '4' }], damaged, {});
  const { field, changed } = select();
  expect(field.getState()).toMatchObject({ value: '1', loading: false });
  expect(field.getState().options).toBeUndefined();

  const loading = field.asyncParams({ area: '5', kind: 'a' });
  expect(field.getState().loading).toBe(true);
  await loading;
  expect(field.getState()).toMatchObject({ value: '1', loading: false, options });
  expect(changed).toHaveBeenCalledTimes(2);
  expect(String(request.mock.calls[0]?.[0])).toMatch(/\/places\.php\?area=5&kind=a$/);

  // Same parameters as the load before, so the count of requests stays at one.
  await field.asyncParams({ area: '5', kind: 'a' });
  expect(request).toHaveBeenCalledOnce();
  await field.asyncParams({ area: '6' });
  expect(field.getState().options).toEqual([{ label: 'South', value: '2' }]);
  // The third answer is an empty object with no list in it, which gives no options rather than an
  // error.
  await field.asyncParams({ area: '7' });
  expect(field.getState().options).toEqual([]);
});

test('a late answer never replaces newer options', async () => {
  const { field } = select();
  let answerLate = (_answer: Response) => {};
  const late = new Promise<Response>((resolve) => {
    answerLate = resolve;
  });
  // Calling respond without answers just supplies the spy. The first request then gets the promise
  // that hangs, the second the options.
  respond().mockReturnValueOnce(late).mockResolvedValueOnce(Response.json(options));
  const first = field.asyncParams({ area: '1' });
  await field.asyncParams({ area: '2' });
  // The answer for area 1 comes after that for area 2. Were it applied, its empty list would wipe
  // out the newer options.
  answerLate(Response.json([]));
  await first;
  expect(field.getState()).toMatchObject({ options, loading: false });
});

test('after a failure the same options can be asked for again', async () => {
  respond(new TypeError(), options);
  const { field } = select();
  await field.asyncParams({ area: '1' });
  expect(field.getState()).toMatchObject({ value: '1', loading: false });
  // A failed query must not count as loaded, or this second call would send nothing and leave the
  // field without options.
  await field.asyncParams({ area: '1' });
  expect(field.getState().options).toEqual(options);
});

test('a lead source can be typed in without network', async () => {
  respond(new TypeError());
  const { field } = select({ id: 'lead_source_dtl' });
  // The text is taken from the parameters and serves as both label and value of a single option.
  await field.asyncParams({ lead_source_dtl: 'Fair' });
  expect(field.getState().options).toEqual([{ label: 'Fair', value: 'Fair' }]);
});

test('a field that takes all options has them as its value', async () => {
  respond(options);
  const { field } = select({ select_all: true });
  await field.asyncParams({});
  // The value is the list of whole options and replaces the '1' that the field started with.
  expect(field.getState().value).toEqual(options);
});
