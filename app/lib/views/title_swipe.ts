import { useSwipeable } from 'react-swipeable';

/** Closes a sheet by a swipe down on its title. What stands below the title scrolls. */
export const useTitleSwipe = (close: () => void) =>
  useSwipeable({
    onSwipedDown: ({ event }) => {
      if (event.target instanceof Element && event.target.closest('.sheet-head')) close();
    },
  });
