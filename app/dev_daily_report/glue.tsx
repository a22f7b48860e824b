/*
 * Lays out the report page: the side menu with the report's buttons in its bar, then the form
 * itself. Both get the same state, and what the user does comes back through
 * `events.devDailyReport`.
 */
import { events } from '../context/events';
import { withSidebar } from '../lib/sidebar/with_sidebar';
import { FormBody } from '../lib/views/form_body';
import type { PageFunction } from '../page_function';
import { DevDailyReportHeader } from './views/dev_daily_report_header';

export const DevDailyReportView: PageFunction<'devDailyReport'> = (components, props) => {
  const { devDailyReport: report, masterStore } = props;
  return [
    ...withSidebar(components, props, {
      title: 'Daily Report',
      actionlet: <DevDailyReportHeader title="Report" data={report} />,
    }),
    <FormBody
      key="form"
      form={report}
      eventRoot={events.devDailyReport}
      masterStore={masterStore}
      initCall
    />,
  ];
};
