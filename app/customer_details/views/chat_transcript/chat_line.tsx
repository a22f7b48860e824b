/*
 * Draws one line of a chat as a bubble: a sent file with its buttons, or text with a picture or a
 * sound, and below it a foot with name and time. The mode 'att' alone decides between the two, so
 * a file whose msg is no record still gets its buttons, without a name or an address. The
 * transcript also puts the foot under its opening question.
 */
import { Download, Eye } from 'lucide-preact';
import { useMemo } from 'preact/hooks';
import { formattedDate } from '../../../lib/dates';
import { decodeHTMLEntity } from '../../../lib/values';
import { classes } from '../../../lib/views/classes';
import { RichText } from '../../../lib/views/rich_text';
import { isIos } from '../../../platform/device';
import type { ChatLine, ChatRecord } from './chat_entries';
import { openChatFile } from './chat_file';

interface Props {
  chat: ChatLine;
  chatId: string;
}

/** What one side of the chat wrote, showed or sent. The support desk is on the right. */
export function ChatTranscriptLine({ chat, chatId }: Props) {
  const { msg, mode, sender, dname, time } = chat;
  return (
    <div class={classes('bubble', sender && 'right')}>
      {mode === 'att' ? (
        <SentFile file={typeof msg === 'object' ? msg : null} chatId={chatId} />
      ) : (
        <Message chat={chat} />
      )}
      <ChatFoot name={dname} time={time} pattern="DD-MM-YY h:mm:ss" />
    </div>
  );
}

function SentFile({ file, chatId }: { file: ChatRecord | null; chatId: string }) {
  // Both buttons run this, so View and Download send the same request.
  const open = () => openChatFile(chatId, file?.url);
  return (
    <>
      <p>{file?.fName}</p>
      <p class="bubble-acts">
        <button type="button" class="more" onClick={open}>
          <Eye />
          {' View '}
        </button>
        <button type="button" class="more" onClick={open}>
          <Download />
          {' Download '}
        </button>
      </p>
    </>
  );
}

function Message({ chat: { msg, type, src } }: { chat: ChatLine }) {
  // Chats come escaped up to twice.
  const markup = useMemo(
    () => (typeof msg === 'object' ? '' : decodeHTMLEntity(decodeHTMLEntity(msg ?? ''))),
    [msg],
  );
  // Text and media don't exclude each other: a line of type 'audio' without a msg draws just the
  // sound.
  return (
    <>
      {markup && <RichText markup={markup} />}
      {type === 'image' && src && <img class="chat-picture" src={src} alt="Sent in the chat" />}
      {type === 'audio' && <Sound src={src ?? ''} />}
    </>
  );
}

/**
 * One address is offered under each of these types, and the browser takes the first that it can
 * play.
 */
const SOUND_TYPES = ['audio/ogg', 'audio/mpeg', 'audio/wav'];

const Sound = ({ src }: { src: string }) =>
  isIos() ? (
    <p>{' Audio attachment '}</p>
  ) : (
    // biome-ignore lint/a11y/useMediaCaption: nobody wrote down what is said in it
    <audio class="chat-sound" controls>
      {SOUND_TYPES.map((type) => (
        <source key={type} src={src} type={type} />
      ))}
    </audio>
  );

interface FootProps {
  name?: string | null;
  time?: number | string | null;
  pattern: string;
}

/**
 * The comma stays even if both parts are missing, so an empty line reads ', '. A time of 0 counts
 * as missing.
 */
export const ChatFoot = ({ name, time, pattern }: FootProps) => (
  <p class="bubble-foot">{`${name ?? ''}, ${time ? formattedDate(Number(time), pattern) : ''}`}</p>
);
