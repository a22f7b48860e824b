import type { EventName } from '../../context/bus';
import { RetryControl } from '../../task_kit/views/retry_control';

const NOT_SAVED = 'Unable to save changes to the task';

interface Props<Args extends unknown[]> {
  /** The server's reason. Without one the user knows already. */
  reason: string | undefined;
  event: EventName<Args>;
  eventArgs?: Args;
}

/** Offers to send a form again that the server hasn't taken. */
export const NotSaved = <Args extends unknown[]>({ reason, ...again }: Props<Args>) =>
  reason ? (
    <div ref={bringIntoView}>
      <RetryControl
        message={
          <>
            {NOT_SAVED}
            <br />
            {reason}
          </>
        }
        {...again}
        changes
      />
    </div>
  ) : null;

/** A form can be longer than the screen. */
const bringIntoView = (note: HTMLElement | null): void => note?.scrollIntoView({ block: 'nearest' });
