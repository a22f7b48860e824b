import { useEffect } from 'preact/hooks';
import { routingState } from '../../routes';

/**
 * Runs at each visit to the page, also where the one before had the same address. What the page is about is in hand by
 * then.
 */
export const useVisit = (begin: () => void): void => useEffect(begin, [routingState.place]);
