/*
 * Checks how values are written to localStorage and read back, one by one and in bulk, and how a
 * cache with two keys finds its entries. The storage tests share the browser's one localStorage,
 * which is emptied before each test so that they can reuse a key. The cache test works on an
 * instance of its own.
 */
import { beforeEach, expect, test } from 'vitest';
import { ZEBLocalStorage } from './kit_local_storage';
import { LocalStorageBulkUtil } from './local_storage_bulk_util';
import { TwoLevelCache } from './two_level_cache';

beforeEach(() => localStorage.clear());

test('values of any kind come back as they were kept', () => {
  // The last value has a field named like the one in the stored wrapper, and must come back whole.
  // 0, false and null would get lost in a check for truthiness.
  for (const value of ['x', 5, 0, false, null, [{ id: 1 }], { value: 'inner' }]) {
    expect(ZEBLocalStorage.store('key', value)).toBe(true);
    expect(ZEBLocalStorage.get('key')).toEqual(value);
  }
  ZEBLocalStorage.store('key', 'x');
  expect(localStorage.getItem('key')).toBe('{"value":"x","type":"string"}');
  ZEBLocalStorage.store('key', 5);
  expect(localStorage.getItem('key')).toBe('{"value":5,"type":"object"}');
});

test.each([
  ['[1,2]', [1, 2]],
  ['abc', 'abc'],
  ['', ''],
  ['null', null],
  ['{"id":1}', { id: 1 }],
])('what others have stored as %s can be read', (text, value) => {
  localStorage.setItem('key', text);
  expect(ZEBLocalStorage.get('key')).toEqual(value);
});

test('a list grows by one value, and begins where there was none', () => {
  // 5 is no list, so the first added value starts a new one and the 5 is gone.
  ZEBLocalStorage.store('list', 5);
  for (const value of ['a', 'b']) ZEBLocalStorage.addToArray('list', value);
  expect(ZEBLocalStorage.get('list')).toEqual(['a', 'b']);
  ZEBLocalStorage.remove('list');
  expect(ZEBLocalStorage.get('list')).toBeNull();
});

test('the whole storage can be taken over as it stands', () => {
  ZEBLocalStorage.store('a', 1);
  localStorage.setItem('b', 'text');
  const contents = LocalStorageBulkUtil.read();
  localStorage.clear();
  // Set after the clearing, to show that writing adds to what is there.
  localStorage.setItem('c', 'stays');
  LocalStorageBulkUtil.write(contents);
  expect(LocalStorageBulkUtil.read()).toEqual({ a: '{"value":1,"type":"object"}', b: 'text', c: 'stays' });
});

test('a cache answers for all that begins with what it knows, by the oldest such beginning', () => {
  const cache = new TwoLevelCache<number>();
  cache.set('Abc', 'x', 1);
  cache.set(' AB ', 'x', 2);
  // "abd" begins with the known "ab", so this lands in the entry of "ab" and makes none of its
  // own.
  cache.set('ABD', 'y', 3);
  cache.set(' ', 'x', 4);
  expect(['abcd', 'ab', 'abd', 'a', undefined].map((key) => cache.get(key, 'x'))).toEqual([
    1,
    2,
    2,
    undefined,
    4,
  ]);
  // "abc" meets its own, older entry first. That one has no "y", and the search doesn't go on to
  // "ab".
  expect([cache.has('ab', 'y'), cache.has('abc', 'y')]).toEqual([true, false]);
});
