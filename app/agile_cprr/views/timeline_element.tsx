import { typedText } from '../../lib/plain_text';
import { TimelineEvent } from '../../lib/views/timeline';
import type { AssessmentHistoryEntry } from '../models/assessment_records';
import './assessments.css';

const MONTH = ['MMM', 'YY'] as const;

interface Props {
  entry: AssessmentHistoryEntry;
  /** What the page calls the assessment. */
  name: string;
}

/** What was approved for one period, and what had been declared. */
export const TimelineElement = ({ entry, name }: Props) => (
  <TimelineEvent
    date={entry.date}
    format={MONTH}
    title={
      <>
        Approved {name}:&nbsp;<span class="good">{entry.kpi}%</span>
      </>
    }
  >
    <p class="row-line wrap as-written">Manager Remarks: {typedText(entry.manager_comments)}</p>
    <p class="row-line wrap as-written">
      Self declared {name}: <span class="bad">{entry.self_kpi}%</span> {typedText(entry.comments)}
    </p>
  </TimelineEvent>
);
