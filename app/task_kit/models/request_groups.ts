import { type Outcome, succeeded } from '../../lib/outcome';

interface SettledRequest<T> {
  /** The request's place among those that were given. */
  index: number;
  result: Outcome<T>;
  isSuccess: boolean;
}

/** Waits for several requests, and tells how each has ended. */
export async function FailAwareDeferred<T>(
  requests: readonly Promise<Outcome<T>>[],
): Promise<SettledRequest<T>[]> {
  const results = await Promise.all(requests);
  return results.map((result, index) => ({ index, result, isSuccess: result.ok }));
}

/** A call and what it is called with. */
type Step = readonly [run: (...args: never[]) => Promise<Outcome<unknown>>, ...args: unknown[]];

/**
 * Makes one request after another, and gives all answers. A step gets the answer before it as one more argument,
 * unless that says nothing. The first failure is the end.
 */
export async function SequencePromise(...steps: readonly Step[]): Promise<Outcome<unknown[]>> {
  const answers: unknown[] = [];
  for (const [run, ...args] of steps) {
    const before = answers.at(-1);
    const outcome = await run(...((before ? [...args, before] : args) as never[]));
    if (!outcome.ok) return outcome;
    answers.push(outcome.value);
  }
  return succeeded(answers);
}
