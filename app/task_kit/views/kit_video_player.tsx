import { VideoPlayer } from '../../lib/views/video_player';

interface Props {
  vid?: string;
  url?: string;
  /** Pixels; 0 has the player take the width of its container. */
  width?: number;
  /** Pixels; 0 has it follow the width. */
  height?: number;
  className?: string;
}

/** The app's video player, for those who needn't know how far a video was watched. */
export const KitVideoPlayer = ({ width, height, ...video }: Props) => (
  <VideoPlayer {...video} width={width || undefined} height={height || undefined} />
);
