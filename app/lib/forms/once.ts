/** Works something out once for each record. A record never changes: another one takes its place. */
export function once<Item extends object, Result>(work: (item: Item) => Result): (item: Item) => Result {
  const known = new WeakMap<Item, Result>();
  return (item) => {
    const result = known.get(item) ?? work(item);
    known.set(item, result);
    return result;
  };
}
