export type Query = Readonly<Record<string, unknown>>;

/**
 * The query as servers read it: lists under `key[]`, also where the key ends so already, records under
 * `key[name]`, and a parameter without a value as an empty one.
 */
export function queryString(query: Query): string {
  const parameters = new URLSearchParams();
  const append = (key: string, value: unknown): void => {
    if (Array.isArray(value)) {
      const list = key.replace(/\[\]$/, '');
      value.forEach((item, index) => {
        append(item !== null && typeof item === 'object' ? `${list}[${index}]` : `${list}[]`, item);
      });
    } else if (value !== null && typeof value === 'object') {
      for (const [name, item] of Object.entries(value)) append(`${key}[${name}]`, item);
    } else {
      parameters.append(key, value === null || value === undefined ? '' : String(value));
    }
  };
  for (const [key, value] of Object.entries(query)) append(key, value);
  return parameters.toString();
}
