import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { getCurrentPosition } from '../../lib/position';
import { isEmpty } from '../../lib/values';
import { getVideoId } from '../../lib/video_link';

export const VideoUtil = {
  isEmpty,
  getVideoId,
  getCurrentPosition,
  /** Gives an action that leads to the route. */
  gotoUrl: (route: string) => () => BUS.trigger(events.ui.route, route),
};
