/*
 * Draws the toolbar of a rich text editor and applies each button straight to the Squire instance
 * it is given. The formatting buttons come from one table, whose functions ask the editor for the
 * format at the cursor when they are clicked. The component's own state is just whether the
 * emoticons are unfolded.
 */
import {
  Bold,
  List,
  ListIndentDecrease,
  ListIndentIncrease,
  ListOrdered,
  type LucideIcon,
  Redo2,
  Smile,
  Strikethrough,
  Undo2,
} from 'lucide-preact';
import { useState } from 'preact/hooks';
import type Squire from 'squire-rte';
import { BarIcon } from '../../views/bar_icon';
import '../../views/bar.css';

interface Tool {
  label: string;
  icon: LucideIcon;
  use: (editor: Squire) => void;
}

/**
 * Decides what the indent buttons act on: the level of the list inside one, the level of the quote
 * elsewhere.
 */
const isInList = (editor: Squire) => editor.hasFormat('UL') || editor.hasFormat('OL');

const TOOLS: readonly Tool[] = [
  { label: 'Undo', icon: Undo2, use: (editor) => editor.undo() },
  { label: 'Redo', icon: Redo2, use: (editor) => editor.redo() },
  {
    label: 'Bold',
    icon: Bold,
    use: (editor) => (editor.hasFormat('B') ? editor.removeBold() : editor.bold()),
  },
  {
    label: 'Strikethrough',
    icon: Strikethrough,
    use: (editor) => (editor.hasFormat('S') ? editor.removeStrikethrough() : editor.strikethrough()),
  },
  {
    label: 'Decrease indent',
    icon: ListIndentDecrease,
    use: (editor) => (isInList(editor) ? editor.decreaseListLevel() : editor.decreaseQuoteLevel()),
  },
  {
    label: 'Increase indent',
    icon: ListIndentIncrease,
    use: (editor) => (isInList(editor) ? editor.increaseListLevel() : editor.increaseQuoteLevel()),
  },
  {
    label: 'Bulleted list',
    icon: List,
    // Only a bulleted list is removed here. In a numbered one the check for `UL` fails, so
    // `makeUnorderedList` runs instead.
    use: (editor) => (editor.hasFormat('UL') ? editor.removeList() : editor.makeUnorderedList()),
  },
  {
    label: 'Numbered list',
    icon: ListOrdered,
    use: (editor) => (editor.hasFormat('OL') ? editor.removeList() : editor.makeOrderedList()),
  },
];

/**
 * Spreading a string splits it by code points, so each emoticon stays whole where `split('')`
 * would cut it into two halves. One built from several code points would still fall apart here.
 */
const EMOTICONS = [...'🙂😀😂😉😎😍😘😛🤔😐😕😢😭😠😮👍'];

/** Keeps the focus, and with it the phone's keyboard, where the text is. */
const keepFocus = (event: MouseEvent) => event.preventDefault();

/** The row of buttons under a text that is being formatted. */
export function EditorTools({ editor }: { editor: Squire }) {
  const [offersEmoticons, offerEmoticons] = useState(false);
  const insert = (emoticon: string) => {
    // The `false` tells Squire that the text isn't a paste. The row folds up after each pick.
    editor.insertPlainText(emoticon, false);
    offerEmoticons(false);
  };
  return (
    <div class="editor-tools" role="toolbar" aria-label="Format" onMouseDown={keepFocus}>
      {TOOLS.map(({ label, icon, use }) => (
        <BarIcon key={label} label={label} icon={icon} onClick={() => use(editor)} />
      ))}
      <BarIcon
        label="Emoticons"
        icon={Smile}
        aria-expanded={offersEmoticons}
        onClick={() => offerEmoticons(!offersEmoticons)}
      />
      {offersEmoticons &&
        EMOTICONS.map((emoticon) => (
          <button key={emoticon} type="button" class="bar-icon" onClick={() => insert(emoticon)}>
            {emoticon}
          </button>
        ))}
    </div>
  );
}
