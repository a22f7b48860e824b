/*
 * Draws the status choice and, where they apply, the scheduled time and the estimated duration.
 * The values come in as props, and each change goes out as an event whose name the parent
 * supplies, so the card isn't tied to one model. The choice box works with text, so ids become
 * strings on the way in and numbers again on the way out.
 */
import { BUS, type EventName } from '../../context/bus';
import { DateText, MOMENT } from '../../lib/state_machine/views/date_text';
import { Box } from '../../lib/state_machine/views/field';
import { useReportedInput } from '../../lib/state_machine/views/typed_input';
import { ChoiceBox } from '../../lib/views/choice_box';
import { type IdLabel, showsDuration } from '../models/records';

interface Props {
  /** The statuses to choose from, the present one among them. */
  status: readonly IdLabel[];
  /**
   * Null becomes an empty value, which matches none of the options, as their ids are numbers
   * written as text.
   */
  selected: number | null;
  /** In minutes. */
  duration?: number | null;
  /**
   * Null or an empty text leaves the whole field out.
   */
  scheduledTime: string | null;
  onStatusChange: EventName<[statusId: number]>;
  onScheduledTimeChange: EventName<[time: string | null]>;
}

/** Where a task goes next, and when it is to be worked on. */
export const StatusUpdate = (props: Props) => (
  <section class="card">
    <div class="card-body card-lead fields">
      <ChoiceBox
        label="Status"
        value={props.selected ?? ''}
        options={props.status.map(({ id, label }) => ({ id: String(id), name: label }))}
        onChange={(id) => BUS.trigger(props.onStatusChange, Number(id))}
      />
      {props.scheduledTime && (
        <ScheduleTime
          time={props.scheduledTime}
          report={(time) => BUS.trigger(props.onScheduledTimeChange, time)}
        />
      )}
      {showsDuration(props.selected) && Boolean(props.duration) && (
        <p>Estimated Duration (Mins): {props.duration}</p>
      )}
    </div>
  </section>
);

function ScheduleTime({ time, report }: { time: string; report: (time: string) => void }) {
  // The hook supplies the props of the input from the time and reports changes through the
  // callback. DateText gets the same time and formats it by MOMENT.
  const input = useReportedInput<HTMLInputElement>(time, ['typing'], report);
  return (
    <Box label="Schedule time">
      <input {...input} type="datetime-local" class="input date-box" />
      <DateText value={time} format={MOMENT} />
    </Box>
  );
}
