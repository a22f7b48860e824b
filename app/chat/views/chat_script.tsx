import { MessageCircleOff } from 'lucide-preact';
import { useEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { settings } from '../../settings';
import type { ChatState } from '../models/chat';
import { awaitWidget } from './chat_widget';
import './chat.css';

/** Milliseconds in which the user reads that a message was left. */
const READING = 3000;

interface Props {
  chat: ChatState;
  isShown: boolean;
}

/** Holds the widget of an outside service, in which the user chats with the agents. Each chat has one of its own. */
export function ChatScript({ chat, isShown }: Props) {
  const [progress, setProgress] = useState<'loading' | 'failed' | 'ready'>('loading');
  const container = useRef<HTMLDivElement>(null);
  const latest = useRef({ chat, isShown });
  latest.current = { chat, isShown };
  const reading = useRef<ReturnType<typeof setTimeout>>(undefined);

  const load = () => {
    if (!settings.chatWidget) return;
    setProgress('loading');
    const script = Object.assign(document.createElement('script'), { src: settings.chatWidget, defer: true });
    script.onerror = () => setProgress('failed');
    container.current?.append(script);
  };
  useEffect(() => {
    const leave = awaitWidget({
      chat: () => latest.current.chat,
      ready: () => setProgress('ready'),
      messageLeft() {
        clearTimeout(reading.current);
        if (!latest.current.isShown) return;
        reading.current = setTimeout(() => BUS.trigger(events.chat.flush), READING);
      },
    });
    load();
    return leave;
  }, []);
  // Whoever leaves the chat meanwhile is not called back.
  useEffect(() => () => clearTimeout(reading.current), [isShown]);

  return (
    <div id="salesiqchat" ref={container}>
      {progress === 'loading' && (settings.chatWidget ? <Loader /> : <NotAvailable />)}
      {progress === 'failed' && <RetryNote message={NOT_LOADED} retry={load} />}
      <div id="zldchtframe" />
    </div>
  );
}

const NOT_LOADED = 'Could not load the chat. Check the network and try again.';

const NotAvailable = () => <EmptyState icon={MessageCircleOff}>The chat is not available.</EmptyState>;
