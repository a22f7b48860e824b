/*
 * Draws a waiting screen from the seconds it may take, a message and the pages loaded so far. The
 * page counts become a progress bar, while the seconds start a countdown that the view keeps in
 * its own state. An event on the bus sets that countdown to zero, which takes the line about
 * seconds away.
 */
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { Banner, Logo } from '../../lib/views/brand';
import { NgSpinner } from './ng_spinner';
import './task_kit.css';

interface Props {
  /** Seconds that this may take. */
  timeout?: number | string;
  appState?: { loadingMessage?: string };
  /** How much of it has come. */
  storeCache?: { summaryState?: { currentPage?: number; totalPages?: number } };
}

/** Fills the screen while something large is on its way. */
export function LoadingView({ timeout, appState, storeCache }: Props) {
  const seconds = useCountdown(Number(timeout) || 0);
  const { currentPage = 0, totalPages = 0 } = storeCache?.summaryState ?? {};
  // Without counts, 0 / 0 is NaN, which `|| 0` turns into 0, so that no bar is drawn. Page 3 of 8
  // gives 37.5, shown as 38.
  const percent = Math.round((currentPage / totalPages) * 100) || 0;
  return (
    <section class="loading-view">
      <header class="loading-view-head">
        <Logo />
        {percent > 0 && <progress aria-label="Loaded" max={100} value={percent} />}
      </header>
      <Banner />
      <div class="loading-view-wait" role="status">
        <NgSpinner size={5} />
        {appState?.loadingMessage && <p>{appState.loadingMessage}</p>}
        {appState && seconds > 0 && <p>Waiting for {seconds} seconds</p>}
      </div>
      <h2>Stay informed</h2>
      <p>
        Retail owners/managers can get
        <br />
        information about their business
        <br />
        Anytime, Anywhere
      </p>
    </section>
  );
}

/** Counts down to one second, since nobody knows what comes after; an event ends it. */
function useCountdown(from: number): number {
  const [seconds, setSeconds] = useState(from);
  useEffect(() => {
    if (seconds <= 1) return;
    // Each number drawn sets one timer for the next. The cleanup drops a pending one, so no late
    // tick can bring the count back after the event has set it to 0.
    const tick = setTimeout(() => setSeconds(seconds - 1), 1000);
    return () => clearTimeout(tick);
  }, [seconds]);
  useEffect(() => {
    const end = () => setSeconds(0);
    BUS.bind(events.loadingMessage.clearTimeout, end);
    return () => BUS.unbind(events.loadingMessage.clearTimeout, end);
  }, []);
  return seconds;
}
