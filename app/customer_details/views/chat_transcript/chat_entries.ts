/** How a transcript begins: who asked what. */
export interface ChatOpening {
  /** Text with character references. */
  readonly question?: string | null;
  readonly visitor_name?: string | null;
  readonly chatinitiated_time?: ChatTime;
}

export interface ChatLine {
  /** Text, something that happened to the chat, or a file. */
  readonly msg?: string | number | ChatRecord | null;
  /** The author's name. */
  readonly dname?: string | null;
  /** Set on what the support desk wrote. */
  readonly sender?: string | null;
  readonly time?: ChatTime;
  /** "att" on a line that brings a file. */
  readonly mode?: string | null;
  /** "image" or "audio" when there is one at `src`. */
  readonly type?: string | null;
  readonly src?: string | null;
}

export interface ChatRecord {
  /** What happened, and to whom. */
  readonly mode?: string;
  readonly opruser?: Named;
  readonly userlist?: Named;
  /** The file's name and its place at the chat service. */
  readonly fName?: string;
  readonly url?: string;
}

interface Named {
  readonly dname?: string | null;
}

/** Milliseconds since 1970, as a number or in digits. */
type ChatTime = number | string | null;

/** By line, what the chat service tells in it. Lines that people wrote have none. */
export function noticesIn(lines: readonly ChatLine[]): (string | undefined)[] {
  let transferredBy: string | null | undefined;
  return lines.map(({ msg }) => {
    if (typeof msg !== 'object' || !msg?.mode) return undefined;
    if (msg.mode === 'TRANSFER') transferredBy = msg.opruser?.dname;
    return textOf(msg, transferredBy ?? '');
  });
}

function textOf({ mode, opruser, userlist }: ChatRecord, transferredBy: string): string {
  switch (mode) {
    case 'TRANSFER':
      return 'Transferring chat...';
    case 'USER DELETED':
      return `${transferredBy} left the chat`;
    case 'ACCEPT_TRANSFER':
      return `${opruser?.dname ?? ''} accepted successfully`;
    case 'BLOCK_VISITOR':
      return 'Blocked visitor successfully';
    case 'ADDSUPPORTREP':
      return `Adding ${userlist?.dname ?? ''} to this chat`;
    default:
      return '';
  }
}
