import { Minus, Play, Plus } from 'lucide-preact';
import { useId, useState } from 'preact/hooks';
import { Formatter } from '../../../formatter';
import { webAddress } from '../../../safe_link';
import { decodeHTMLEntity } from '../../../values';
import type { DetailValue, NestedGroup } from '../../detail_groups';
import type { Playback } from '../player';

interface ValuesProps {
  elements: readonly DetailValue[];
  playback: Playback;
}

/** The lines of a group: each a label and its value, or a link to a recording. */
export const Values = ({ elements, playback }: ValuesProps) => (
  <dl>
    {elements.map((element, place) =>
      element.type === 'audio' ? (
        <Recording key={place} clip={element} playback={playback} />
      ) : (
        <div key={place} class="pair">
          <dt class="pair-label">{element.label}: </dt>
          <dd class="pair-value">{textOf(element)}</dd>
        </div>
      ),
    )}
  </dl>
);

function Recording({ clip, playback }: { clip: DetailValue; playback: Playback }) {
  const address = webAddress(String(clip.value ?? ''));
  const play = (event: Event) => {
    event.preventDefault();
    playback(clip);
  };
  if (!address) return <dd class="pair whole">{clip.label}</dd>;
  return (
    <dd class="pair whole">
      <a class="more" href={address} onClick={play}>
        <Play />
        {clip.label}
      </a>
    </dd>
  );
}

function textOf({ type, value }: DetailValue): string {
  const format = type && Object.hasOwn(Formatter, type) ? Formatter[type as keyof typeof Formatter] : String;
  return decodeHTMLEntity(format(value ?? ''));
}

/** A group inside a group, open at first. */
export function DisplayGroup({ data, playback }: { data: NestedGroup; playback: Playback }) {
  const [expanded, setExpanded] = useState(true);
  const contentId = useId();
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
