/*
 * Draws labelled values, either directly in a card or under a heading that folds. Text goes
 * through `textOf`, which formats it by type and then decodes its HTML entities; recordings become
 * links that call the `playback` passed down from the page.
 */
import { Minus, Plus } from 'lucide-preact';
import { useId, useState } from 'preact/hooks';
import { Formatter } from '../../../formatter';
import { decodeHTMLEntity } from '../../../values';
import type { DetailValue, NestedGroup } from '../../detail_groups';
import { type Playback, RecordingLink } from '../player';
import '../../../views/pair.css';

interface ValuesProps {
  elements: readonly DetailValue[];
  playback: Playback;
}

/** The lines of a group: each a label and its value, or a link to a recording. */
export const Values = ({ elements, playback }: ValuesProps) => (
  <dl>
    {elements.map((element, place) =>
      element.type === 'audio' ? (
        <div key={place} class="pair whole">
          <dt class="spoken">Recording</dt>
          <dd>
            <RecordingLink clip={element} play={playback}>
              {element.label || 'Audio Playback'}
            </RecordingLink>
          </dd>
        </div>
      ) : (
        <div key={place} class="pair">
          <dt class="pair-label">{element.label}: </dt>
          <dd class="pair-value">{textOf(element)}</dd>
        </div>
      ),
    )}
  </dl>
);

function textOf({ type, value }: DetailValue): string {
  // Only the formatters' own keys count, since the type is data: "constructor" would otherwise
  // find an inherited function. Unknown or absent types fall back to `String`.
  const format = type && Object.hasOwn(Formatter, type) ? Formatter[type as keyof typeof Formatter] : String;
  // Null and undefined become an empty string before formatting, while 0 is kept. Decoding `&lt;`
  // gives a plain `<`, which is rendered as text and not as markup.
  return decodeHTMLEntity(format(value ?? ''));
}

/** A group inside a group, open at first. */
export function DisplayGroup({ data, playback }: { data: NestedGroup; playback: Playback }) {
  const [expanded, setExpanded] = useState(true);
  const contentId = useId();
  // Folding hides the values with a class and leaves them in the page, so `aria-controls` still
  // points to an existing element.
  return (
    <>
      <button
        type="button"
        class="subhead"
        aria-expanded={expanded}
        aria-controls={contentId}
        onClick={() => setExpanded(!expanded)}
      >
        {data.group_title}
        {expanded ? <Minus /> : <Plus />}
      </button>
      <div id={contentId} class={expanded ? undefined : 'hidden'}>
        <Values elements={data.elements} playback={playback} />
      </div>
    </>
  );
}
