/*
 * Puts the page together as a list: the parts of the sidebar layout with a submit bar for the
 * report's form, then the container for the tab in the options, which has a key because it stands
 * in a list.
 */
import { withSidebar } from '../lib/sidebar/with_sidebar';
import type { PageFunction } from '../page_function';
import { DailyReportsContainer } from './views/daily_reports_container';
import { SubmitBar } from './views/submit_bar';
import './views/daily_reports.css';

const TITLE = 'Daily Reports';

export const DailyReportsView: PageFunction<'dailyReports'> = (components, props) => {
  const { options, dailyReports, masterStore } = props;
  return [
    ...withSidebar(components, props, {
      title: TITLE,
      actionlet: <SubmitBar title={TITLE} form={dailyReports.report} />,
    }),
    <DailyReportsContainer
      key="daily_reports_container"
      tab={options.tab}
      dailyReports={dailyReports}
      masterStore={masterStore}
    />,
  ];
};
