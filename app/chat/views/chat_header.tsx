import { RefreshCw } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { FormState } from '../../lib/state_machine/types';
import { BarTitle } from '../../lib/views/bar';
import { BarIcon } from '../../lib/views/bar_icon';
import { SaveButton } from '../../lib/views/save_button';

interface Props {
  action?: string;
  title?: string;
  feedback: FormState;
}

/** What stands in the bar of the chat's screens: with whom the user chats, and the way on from there. */
export const ChatHeader = ({ action, title, feedback }: Props) => (
  <>
    <BarTitle>{title}</BarTitle>
    {action === 'index' && (
      <BarIcon label="Refresh" icon={RefreshCw} onClick={() => BUS.trigger(events.chat.flush)} />
    )}
    {action === 'feedback' && (
      <SaveButton form={feedback} onSave={() => BUS.trigger(events.chat.takeAction)} />
    )}
  </>
);
