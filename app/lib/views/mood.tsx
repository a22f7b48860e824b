import { Frown, Meh, Smile } from 'lucide-preact';
import { emotions } from '../app_defaults';
import './mood.css';

const FACES = {
  happy: { face: Smile, words: 'Happy' },
  normal: { face: Meh, words: 'Neutral' },
  sad: { face: Frown, words: 'Unhappy' },
};

/** The face that shows a customer's mood; nothing when the mood is not known. */
export function Mood({ customer }: { customer: { readonly cust_emotion?: unknown } }) {
  const mood = emotions(customer);
  if (!(mood in FACES)) return null;
  const { face: Face, words } = FACES[mood as keyof typeof FACES];
  return <Face class={`mood ${mood}`} role="img" aria-label={words} />;
}
