import { settings } from '../settings';

const videoHost = settings.videoShortHost.replaceAll('.', '\\.');
const VIDEO_LINK = new RegExp(`^.*(?:${videoHost}/|v/|u/\\w/|embed/|watch\\?v=|&v=)([^#&?]*)`);

/** The video's id in a link of the video platform. */
export function getVideoId(url: string): string | null {
  return VIDEO_LINK.exec(url)?.[1] ?? null;
}
