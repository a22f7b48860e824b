import type { ChartConfiguration, ChartOptions, Chart as DrawnChart } from 'chart.js';
import { useEffect, useRef } from 'preact/hooks';
import { classes } from '../views/classes';
import './chart.css';

export type Kind = 'doughnut' | 'bar' | 'line';

interface Props<Type extends Kind> {
  /** The chart is drawn anew whenever this is another object. */
  drawing: ChartConfiguration<Type>;
  /** Says in words what the picture shows. */
  label: string;
  tall?: boolean;
  /** Called with the position of the tapped segment, bar or point. */
  onSelect?: (index: number) => void;
}

/** A chart of any kind. The ready-made ones beside it cover what the pages show. */
export function Chart<Type extends Kind>({ drawing, label, tall = false, onSelect }: Props<Type>) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const select = useRef(onSelect);
  select.current = onSelect;
  useEffect(() => {
    let chart: DrawnChart<Type> | undefined;
    let gone = false;
    import('./engine').then(
      ({ Chart: Engine }) => {
        if (gone || !canvas.current) return;
        const onClick: ChartOptions['onClick'] = (_event, [tapped]) => {
          if (tapped) select.current?.(tapped.index);
        };
        const options = Object.assign({}, drawing.options, { onClick });
        chart = new Engine(canvas.current, { ...drawing, options });
      },
      () => console.warn('The charts could not be loaded'),
    );
    return () => {
      gone = true;
      chart?.destroy();
    };
  }, [drawing]);

  return (
    <div class={classes('chart', tall && 'tall')}>
      <canvas ref={canvas} role="img" aria-label={label} />
    </div>
  );
}
