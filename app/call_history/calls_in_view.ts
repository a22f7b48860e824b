/** The page with the calls, also as the daily report opens it, and what may be open over it. */
const CALLS = /^#(\/?(daily_report\/)?call_history\/index)(\/playback)?$/;

/** The address of the calls that the user is looking at. */
export const callsInView = (): string | undefined => CALLS.exec(location.hash)?.[1];
