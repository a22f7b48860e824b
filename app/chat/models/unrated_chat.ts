import { windowStorage } from '../../context/window_storage';
import { readJson } from '../../lib/storage';

const KEY = 'chat.unrated';

interface UnratedChat {
  /** The user who had it. */
  readonly user: string | null;
  readonly visitId: string | null;
}

/** The chat that is over and has no rating yet. The page that asks for one still knows it after a reload. */
export const unratedChat = {
  keep: (chat: UnratedChat) => windowStorage.setItem(KEY, JSON.stringify(chat)),
  forget: () => windowStorage.removeItem(KEY),

  visitOf(visitor: string | null | undefined): string | null {
    const { user, visitId } = readJson<Partial<UnratedChat>>(windowStorage, KEY, {});
    return (user === visitor && visitId) || null;
  },
};
