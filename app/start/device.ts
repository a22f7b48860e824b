import { isSomebodyElse } from '../context/session';
import { timeTracker } from '../lib/time_tracker';
import { onDeviceReady, onPause, onResume } from '../platform/lifecycle';
import { publishSmsInbox } from '../platform/sms_inbox';
import { hideSplashScreen } from '../platform/splash_screen';
import { routingState } from '../routes';

/** Follows what happens to the phone while the app runs. */
export function followDevice(): void {
  onDeviceReady(() => {
    hideSplashScreen();
    publishSmsInbox();
    onPause(stopReportTime);
    onResume(() => setTimeout(resumeReportTime));
  });
}

/** The time spent on the daily report counts only while its "reports" tab is open. Called after each route. */
export function measureReportTime(): void {
  if (isReportOpen()) timeTracker.startTimer();
  else stopReportTime();
}

/** Ends the measurement of the time spent on the daily report, if one runs, and keeps it. */
export function stopReportTime(): void {
  if (!timeTracker.isTimerRunning()) return;
  timeTracker.stopTimer();
  timeTracker.saveTimeSpentToStorage('daily_report');
}

function resumeReportTime(): void {
  if (isReportOpen() && !timeTracker.isTimerRunning()) timeTracker.startTimer();
}

/** What the user does as another employee is no time spent on the own report. */
const isReportOpen = (): boolean =>
  routingState.page === 'daily_reports' && routingState.options.tab === 'reports' && !isSomebodyElse();
