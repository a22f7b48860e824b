const WITHOUT_NAME = '__empty__';

/**
 * Values under two keys. The first finds what was set under any beginning of it, in whatever letter case, so that
 * what is known for "ab" answers for "Abc" as well. Of several beginnings the oldest counts.
 */
export class TwoLevelCache<Value> {
  private readonly cache = new Map<string, Map<string, Value>>();

  get(key1: string | null | undefined, key2: string): Value | undefined {
    return this.under(key1)?.get(key2);
  }

  has(key1: string | null | undefined, key2: string): boolean {
    return this.under(key1)?.has(key2) ?? false;
  }

  set(key1: string | null | undefined, key2: string, value: Value): void {
    const values = this.under(key1) ?? new Map<string, Value>();
    if (values.size === 0) this.cache.set(normal(key1), values);
    values.set(key2, value);
  }

  private under(key1: string | null | undefined): Map<string, Value> | undefined {
    const name = normal(key1);
    return [...this.cache].find(([beginning]) => name.startsWith(beginning))?.[1];
  }
}

const normal = (key: string | null | undefined): string => (key ?? '').trim().toLowerCase() || WITHOUT_NAME;
