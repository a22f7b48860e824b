import type { EventName } from './bus';

/** Writes one entry of the event table: the event's name, typed with the arguments that it carries. */
export const event = <Args extends unknown[] = []>(name: string): EventName<Args> => name;

/** A name of the table that nothing triggers or hears. Whoever comes to need it gives it its arguments by `event`. */
export const silent = (name: string): EventName<never> => name;
