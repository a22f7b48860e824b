import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { apiContext } from '../settings';
import { EMPTY_ANSWER, errorText, type Failure, failureText, OFFLINE, UNREADABLE_ANSWER } from './outcome';
import { queryString } from './query_string';
import { request } from './request';

let answer: () => Promise<Response>;
let send: MockInstance<typeof fetch>;
const answering = (text: string, status = 200) => {
  answer = async () => new Response(text, { status });
};

beforeEach(() => {
  answering('{}');
  send = vi.spyOn(globalThis, 'fetch').mockImplementation(() => answer());
});

test('a query is written the way the app server reads it', () => {
  const query = {
    name: 'A & B',
    none: null,
    missing: undefined,
    ids: [1, 2],
    'status[]': [3, 4],
    filters: { city: 'Goa', tags: ['x'] },
    rows: [{ id: 7 }],
    empty: [],
  };
  expect(decodeURIComponent(queryString(query))).toBe(
    'name=A+&+B&none=&missing=&ids[]=1&ids[]=2&status[]=3&status[]=4&filters[city]=Goa&filters[tags][]=x&rows[0][id]=7',
  );
});

test('a path goes to the app server, with its own query and the given one', async () => {
  await request('/vantro/new_lead.php?purpose=sync', { method: 'POST', query: { page: 2 }, json: { a: 1 } });
  const [address, init] = send.mock.lastCall ?? [];
  expect(address).toBe(`${apiContext}/vantro/new_lead.php?purpose=sync&page=2`);
  expect(init).toMatchObject({ method: 'POST', body: '{"a":1}', cache: 'no-store' });
  expect(new Headers(init?.headers).get('content-type')).toContain('application/json');
});

test.each([
  ['', 200, { reason: EMPTY_ANSWER, status: 200 }],
  ['{"half', 200, { reason: UNREADABLE_ANSWER, status: 200 }],
  ['{"message":"Not yours"}', 403, { status: 403, body: { message: 'Not yours' } }],
  ['<h1>Oops</h1>', 500, { status: 500, text: '<h1>Oops</h1>', body: undefined }],
])(
  'the answer "%s" of status %d is a failure that keeps what the server said',
  async (text, status, failure) => {
    answering(text, status);
    expect(await request('/vantro/x.php')).toMatchObject({ ok: false, ...failure });
  },
);

test('the user is told about a failure in the words of the server, or that there is no network', async () => {
  answering('[{"message":"No stock"},{"id":3},{"message":"No price"}]', 400);
  const refused = (await request('/vantro/x.php')) as Failure;
  expect(failureText(refused)).toBe('No stock, No price');

  answering('null', 500);
  expect(errorText((await request('/vantro/x.php')) as Failure)).toBe('');

  answer = () => Promise.reject(new TypeError('Failed to fetch'));
  expect(failureText((await request('/vantro/x.php')) as Failure)).toBe(OFFLINE);
});
