type Steady = <State extends object>(newest: State) => State;

/**
 * For a state that is put together from several models: gives the record of before for as long as none of its
 * entries has changed, so that views that depend on it aren't drawn again.
 */
export function steady(): Steady {
  let held: object | undefined;
  return <State extends object>(newest: State): State => {
    const before = held as State | undefined;
    const isSame = Object.entries(newest).every(([key, value]) => value === Reflect.get(before ?? {}, key));
    if (before && isSame) return before;
    held = Object.freeze(newest);
    return newest;
  };
}
