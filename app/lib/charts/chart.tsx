import type { ChartData, ChartOptions, Chart as DrawnChart } from 'chart.js';
import { useEffect, useRef } from 'preact/hooks';

type Kind = 'doughnut' | 'bar' | 'line';

interface Props<Type extends Kind> {
  type: Type;
  /** A new chart is drawn whenever the data is another object. */
  data: ChartData<Type>;
  options: ChartOptions<Type>;
  /** Says in words what the picture shows. */
  label: string;
  /** Called with the position of the tapped segment, bar or point, and of its data set. */
  onSelect?: (index: number, dataset: number) => void;
}

/** A chart of any kind. The ready-made ones beside it cover plain doughnuts and bars. */
export function Chart<Type extends Kind>({ type, data, options, label, onSelect }: Props<Type>) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const select = useRef(onSelect);
  select.current = onSelect;
  useEffect(() => {
    let chart: DrawnChart<Type> | undefined;
    let gone = false;
    import('./engine').then(
      ({ Chart: Drawing }) => {
        if (gone || !canvas.current) return;
        const onClick: ChartOptions['onClick'] = (_event, [tapped]) => {
          if (tapped) select.current?.(tapped.index, tapped.datasetIndex);
        };
        chart = new Drawing(canvas.current, { type, data, options: Object.assign({}, options, { onClick }) });
      },
      () => console.warn('The charts could not be loaded'),
    );
    return () => {
      gone = true;
      chart?.destroy();
    };
  }, [type, data]);

  return (
    <div class="chart">
      <canvas ref={canvas} role="img" aria-label={label} />
    </div>
  );
}
