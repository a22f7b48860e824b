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

/** Holds the widget of an outside service, in which the user chats with the agents. Each chat has one of its own. */
export function ChatScript({ chat }: { chat: ChatState }) {
  const [progress, setProgress] = useState<'loading' | 'failed' | 'ready'>('loading');
  const container = useRef<HTMLDivElement>(null);
  const latest = useRef(chat);
  latest.current = chat;

  const load = () => {
    if (!settings.chatWidget) return;
    setProgress('loading');
    const script = Object.assign(document.createElement('script'), { src: settings.chatWidget, defer: true });
    script.onerror = () => setProgress('failed');
    container.current?.append(script);
  };
  useEffect(() => {
    let reading: ReturnType<typeof setTimeout> | undefined;
    const leave = awaitWidget({
      chat: () => latest.current,
      ready: () => setProgress('ready'),
      // Nothing more can be written in this chat, wherever its user is by then.
      messageLeft() {
        clearTimeout(reading);
        reading = setTimeout(() => BUS.trigger(events.chat.flush), READING);
      },
    });
    load();
    return () => {
      leave();
      clearTimeout(reading);
    };
  }, []);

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
