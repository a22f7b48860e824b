import './task_item.css';
import '../../lib/views/portrait.css';

const PALETTE = [
  '#F44336',
  '#9C27B0',
  '#E91E63',
  '#673AB7',
  '#AFB42B',
  '#3F51B5',
  '#2196F3',
  '#FFC107',
  '#8BC34A',
  '#03A9F4',
  '#607D8B',
  '#009688',
  '#9E9E9E',
  '#FF9800',
  '#00BCD4',
  '#4CAF50',
  '#FFA000',
  '#FF5722',
  '#795548',
] as const;

/** White letters can be read on these, black ones on all others. */
const DARK: readonly string[] = ['#9C27B0', '#673AB7', '#3F51B5', '#795548'];

interface Props {
  /** Picks the colour. */
  id: number;
  name: string;
}

export function TaskAvatar({ id, name }: Props) {
  const background = PALETTE[id % PALETTE.length] ?? '';
  const color = DARK.includes(background) ? '#fff' : '#000';
  return (
    <span class="avatar task-avatar" style={{ background, color }} aria-hidden="true">
      {lettersOf(name)}
    </span>
  );
}

/** Two characters for a name: the first, and the number of its level, or the start of its second word. */
export function lettersOf(name: string): string {
  const [first = '', second = ''] = name;
  const number = /^[A-Za-z_]*(\d)/.exec(name)?.[1];
  if (number) return first + number;
  const words = name.split(' ');
  return first + (words.length > 1 ? ([...(words[1] ?? '')][0] ?? '') : second);
}
