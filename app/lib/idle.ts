/** Waits until the phone has nothing better to do, for what nobody is waiting for yet. */
export const idle = (): Promise<unknown> =>
  new Promise((done) => {
    if ('requestIdleCallback' in window) requestIdleCallback(done, { timeout: 5000 });
    else setTimeout(done, 500);
  });
