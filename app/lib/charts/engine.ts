import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  DoughnutController,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
} from 'chart.js';

Chart.register(
  ...[BarController, DoughnutController, LineController],
  ...[ArcElement, BarElement, LineElement, PointElement],
  ...[CategoryScale, LinearScale, Filler],
);

/** The drawing library with just what the app draws. It is large, so only a chart on screen loads it. */
export { Chart };
