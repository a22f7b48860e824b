import { LongTextEntry } from '../../lib/forms/text_entry';
import './assessments.css';

interface Props {
  text: string;
  /** How many lines show at once. */
  rows: number;
  /** Hears of every letter. */
  onText: (text: string) => void;
}

/** What is to be said about a value. No value goes without. */
export const CommentsBox = ({ text, rows, onText }: Props) => (
  <div class="comments-box" style={{ '--rows': rows }}>
    <LongTextEntry
      label="comments"
      entry={{ value: text, valid: text !== '', messages: text ? [] : ['* Comments are required'] }}
      onText={onText}
    />
  </div>
);
