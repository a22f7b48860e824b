/*
 * Shows the side panel of tags, with the chosen ones above and all that match the filter below.
 * The choice belongs to the model: each press sends the complete new list over the bus, and the
 * panel is drawn again from `chosen`. The filter text is local and narrows the lower list alone.
 * The shade beside the panel closes it through the same toggle that opened it.
 */
import { Check, RotateCcw, Search } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ChosenTag } from '../../context/events/videos';
import { useCloseOnBack } from '../../lib/back_button';
import { isSameId } from '../../lib/forms/choices';
import { recordsIn } from '../../lib/values';
import { classes } from '../../lib/views/classes';
import { useFocusBack } from '../../lib/views/focus_back';
import type { MasterRecord } from '../../master/master_lists';
import '../../lib/views/search_box.css';
import '../../lib/views/layer.css';

const { updateTags, toggleTagSearch } = events.videos;
const close = () => BUS.trigger(toggleTagSearch);

interface Props {
  /** The tags to choose from. */
  master: MasterRecord | undefined;
  isOpen: boolean;
  chosen: readonly ChosenTag[];
}

/** The panel in which the user chooses the tags that the lists are narrowed by. */
export function VideoSearch({ master, isOpen, chosen }: Props) {
  // Stands with the other hooks before the early return, which keeps their order the same whether
  // the panel is open or not. The text therefore also outlasts a closing while the component stays
  // mounted.
  const [filter, setFilter] = useState('');
  useCloseOnBack(isOpen, close);
  useFocusBack(isOpen);
  if (!isOpen) return null;
  const offered = recordsIn<ChosenTag>(master?.values);
  // Ignores case, and an empty filter lets all tags through.
  const matching = offered.filter(({ name }) => String(name).toLowerCase().includes(filter.toLowerCase()));
  // Compared by id, since the chosen tags are copies made in `toggle` and not the objects of the
  // master list.
  const isChosen = (tag: ChosenTag) => chosen.some(({ id }) => isSameId(id, tag.id));
  const toggle = (tag: ChosenTag) => {
    const others = chosen.filter(({ id }) => !isSameId(id, tag.id));
    // A new tag goes to the end, which keeps the order of choosing: 3 and then 2 gives 3, 2, and
    // pressing 3 again leaves 2. Just the id and name are passed on, not the whole master record.
    BUS.trigger(updateTags, isChosen(tag) ? others : [...chosen, { id: tag.id, name: tag.name }]);
  };
  // Prefers the name in the master list and falls back on the one stored with the choice when the
  // tag is not offered.
  const nameOf = (tag: ChosenTag) => offered.find(({ id }) => isSameId(id, tag.id))?.name ?? tag.name;

  // RESET passes `true`, which makes the empty choice take effect at once and closes the panel. A
  // chosen tag can stand in both lists, and pressing either row removes it.
  return (
    <div data-intercept-global-click="true" data-target-event={toggleTagSearch}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape and the icon do the same */}
      <div class="shade below-bar" onClick={close} />
      <section class="side-panel" aria-label="Tags">
        <label class="bar-search">
          <Search />
          <input
            class="bar-search-input"
            placeholder="Search tag"
            aria-label="Search tag"
            value={filter}
            onInput={({ currentTarget }) => setFilter(currentTarget.value)}
          />
        </label>
        {chosen.length > 0 && (
          <button type="button" class="more" onClick={() => BUS.trigger(updateTags, [], true)}>
            <RotateCcw />
            RESET
          </button>
        )}
        <ul aria-label="Chosen tags">
          {chosen.map((tag) => (
            <TagRow key={tag.id} name={nameOf(tag)} isChosen onClick={() => toggle(tag)} />
          ))}
        </ul>
        <hr />
        <ul aria-label="All tags">
          {matching.map((tag) => (
            <TagRow key={tag.id} name={tag.name} isChosen={isChosen(tag)} onClick={() => toggle(tag)} />
          ))}
        </ul>
      </section>
    </div>
  );
}

interface RowProps {
  name: string;
  isChosen: boolean;
  onClick: () => void;
}

const TagRow = ({ name, isChosen, onClick }: RowProps) => (
  <li>
    <button
      type="button"
      class={classes('option', isChosen && 'active')}
      aria-pressed={isChosen}
      onClick={onClick}
    >
      {name}
      {isChosen && <Check />}
    </button>
  </li>
);
