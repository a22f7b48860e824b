import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { featuresNeeded } from '../context/feature_loader';
import { classes } from '../lib/views/classes';
import { loadedLater } from '../lib/views/loaded_later';
import type { PageProps } from '../page_function';

/** Milliseconds after a sign-in in which everything else comes first. */
const AFTER_SIGN_IN = 1500;

const ChatScript = loadedLater(() => import('./views/chat_script').then((view) => view.ChatScript));

type Props = Pick<PageProps, 'authInfo' | 'chats' | 'page' | 'options'>;

/**
 * Keeps the chat beside every page, so that it goes on while the user looks something up. The widget gets to know its
 * visitor before anybody opens the chat.
 */
export function ChatPlace({ authInfo, chats, page, options }: Props) {
  const chat = chats?.chat;
  const sessionId = chat?.sessionId ?? null;
  const isShown = page === 'chat' && options.action === 'index';
  const isDue = useDue(authInfo.loggedIn, page === 'chat');
  const isMissing = isDue && !chats;
  useEffect(() => {
    // Without a network, the chat's own page asks again.
    if (isMissing) BUS.trigger(featuresNeeded, ['chats'], () => {});
  }, [isMissing]);
  if (!chat || sessionId === null || !isDue) return null;
  return (
    <section class={classes('page', !isShown && 'hidden')} aria-label="Chat">
      <ChatScript key={sessionId} chat={chat} />
    </section>
  );
}

/** Turns true, for good, some time after the user has signed in, or when the chat is opened before. */
function useDue(isSignedIn: boolean, isOpened: boolean): boolean {
  const [isDue, setDue] = useState(false);
  useEffect(() => {
    if (!isSignedIn) return setDue(false);
    const timer = setTimeout(() => setDue(true), isOpened ? 0 : AFTER_SIGN_IN);
    return () => clearTimeout(timer);
  }, [isSignedIn, isOpened]);
  return isDue;
}
