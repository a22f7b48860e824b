import { useRef } from 'preact/hooks';
import { MIN_WIDTH } from './columns';

interface Props {
  label: string;
  width?: number;
  onResize: (width: number) => void;
}

/** How far an arrow key moves the edge. */
const STEP = 10;

/** The right edge of a column, to be dragged. */
export function ResizeHandle({ label, width = MIN_WIDTH, onResize }: Props) {
  /** Where the pointer would be if the column had no width. */
  const origin = useRef<number>(undefined);
  const release = () => {
    origin.current = undefined;
  };
  return (
    <div
      class="grid-edge"
      role="slider"
      tabIndex={0}
      aria-label={label}
      aria-valuenow={width}
      aria-valuemin={MIN_WIDTH}
      onPointerDown={({ currentTarget, pointerId, clientX }) => {
        currentTarget.setPointerCapture(pointerId);
        origin.current = clientX - width;
      }}
      onPointerMove={({ clientX }) => {
        if (origin.current !== undefined) onResize(clientX - origin.current);
      }}
      onPointerUp={release}
      onPointerCancel={release}
      onKeyDown={({ key }) => {
        if (key === 'ArrowLeft') onResize(width - STEP);
        if (key === 'ArrowRight') onResize(width + STEP);
      }}
    />
  );
}
