/*
 * Draws sample title bars, form headers and tab strips, one exported component for each look.
 * Fixed data stands in for the state of a feature, and a sample that has to react to taps keeps
 * its own state in a hook. Saving and searching trigger events that are made here under gallery
 * names, so a tap runs the same path over the bus as in a feature without touching a feature's
 * events.
 */
import { Bell, ChevronDown, History, Phone, Plus, RefreshCw } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { event } from '../context/event';
import { AdvanceEntryHeader } from '../lib/views/advance_entry_header';
import { BackIcon, Bar } from '../lib/views/bar';
import { BarIcon } from '../lib/views/bar_icon';
import { FormHeader } from '../lib/views/form_header';
import { ListHeader } from '../lib/views/list_header';
import { ListSearchHeader } from '../lib/views/list_search_header';
import { MenuCheck } from '../lib/views/menu_check';
import { MenuItem, PopupMenu } from '../lib/views/popup_menu';
import { ProfileHeader } from '../lib/views/profile_header';
import { SearchBar } from '../lib/views/search_bar';
import { Tabs } from '../lib/views/tabs';
import { TitleActionBar } from '../lib/views/title_action_bar';
import { Screen } from './screen';

/**
 * The term may be null in the payload, so a listener has to deal with null even though the state
 * in Search never holds it.
 */
const searched = event<[term: string | null]>('gallery::search');
/**
 * Shaped like a feature's group of events: AdvanceEntryHeader gets the whole object as its event
 * root, while the form headers reach takeAction through save.
 */
const form = { takeAction: event('gallery::takeAction') };
/**
 * Shared by several samples, so it must not be changed in place.
 */
const READY = { loading: false, validations: { model: true, missing: [] } };
const INCOMPLETE = { loading: false, validations: { model: false, missing: [['field']] } };

/**
 * The prop `first` only seeds the state. Passing another value to a mounted Search would not
 * change its term.
 */
const Search = ({ first, minChar }: { first: string; minChar?: number }) => {
  const [term, setTerm] = useState(first);
  const refresh = <BarIcon label="Refresh" icon={RefreshCw} />;
  return (
    <Bar start={<BackIcon />}>
      <SearchBar
        title="Quotations"
        searchTerm={term}
        search={(text) => {
          // A null text becomes an empty string here, so SearchBar is given a string on every
          // draw. The event below carries the text as it came, null included.
          setTerm(text ?? '');
          BUS.trigger(searched, text);
        }}
        minChar={minChar}
        moreActions={refresh}
      />
    </Bar>
  );
};

export const SearchBarClosed = () => <Search first="" />;
export const SearchBarWithText = () => <Search first="kav" />;
export const ListSearchHeaderOfPlacements = () => <ListSearchHeader title="Candidates" details={{}} />;
export const ListHeaderWithLongTitle = () => <ListHeader title="Hirakani Dairy Products Private Limited" />;
export const AdvanceEntryHeaderReady = () => (
  <Bar>
    <AdvanceEntryHeader form={READY} eventRoot={form} />
  </Bar>
);
export const ProfileHeaderInvalid = () => (
  <Bar>
    <ProfileHeader details={{}} />
  </Bar>
);
/**
 * One handler serves all three form header samples. The event has no payload.
 */
const save = () => BUS.trigger(form.takeAction);
export const FormHeaderReady = () => <FormHeader title="Coupon Request" form={READY} onSave={save} />;
export const FormHeaderIncomplete = () => <FormHeader title="Book a cab" form={INCOMPLETE} onSave={save} />;
/**
 * The spread copies READY before loading is overridden, so the other samples that share READY stay
 * idle. The override must come after the spread, or READY's false would win.
 */
export const FormHeaderSending = () => (
  <FormHeader title="Book a cab" form={{ ...READY, loading: true }} onSave={save} />
);
export const TitleActionBarByDefault = () => (
  <Bar>
    <TitleActionBar />
  </Bar>
);
export const TitleActionBarOfPlans = () => (
  <Bar>
    <TitleActionBar title="Monthly Plan" icon={Plus} iconLabel="New plan" />
  </Bar>
);

export const BarWithMenu = () => {
  // The tick is held by the component around the menu, so it lasts as long as the whole bar is
  // mounted, whatever the menu does with its content.
  const [cancelled, setCancelled] = useState(false);
  return (
    <Screen>
      <Bar start={<BackIcon />}>
        <h1 class="bar-title">Ticket</h1>
        <PopupMenu>
          <MenuItem icon={RefreshCw} onClick={() => {}}>
            Reopen
          </MenuItem>
          <MenuItem icon={Bell} onClick={() => {}}>
            Remind me
          </MenuItem>
          <MenuCheck checked={cancelled} onChange={() => setCancelled(!cancelled)}>
            Cancelled
          </MenuCheck>
        </PopupMenu>
      </Bar>
    </Screen>
  );
};

export const BarWithChip = () => (
  <Bar>
    <h1 class="bar-title">Pipeline Summary</h1>
    <button type="button" class="bar-chip">
      MTD
      <ChevronDown />
    </button>
  </Bar>
);

/**
 * The const assertion keeps the ids as literal types. Without it they would widen to string, and
 * the state type below would accept an id that has no tab.
 */
const REMINDERS = [
  { id: 'appointments', label: 'Appointments', count: 14 },
  { id: 'followups', label: 'Follow ups', count: 38 },
  { id: 'supports', label: 'Supports', count: 0 },
] as const;

export const TabsOfReminders = () => {
  // The type works out as 'appointments' | 'followups' | 'supports', so a renamed id makes this
  // first value fail to compile.
  const [active, setActive] = useState<(typeof REMINDERS)[number]['id']>('appointments');
  return <Tabs tabs={REMINDERS} active={active} onSelect={setActive} />;
};

const CALLS = [
  { id: 'history', label: 'History', icon: History },
  { id: 'dialer', label: 'Dialer', icon: Phone },
] as const;

export const TabsWithIcons = () => {
  const [active, setActive] = useState<(typeof CALLS)[number]['id']>('history');
  return <Tabs tabs={CALLS} active={active} onSelect={setActive} />;
};

/**
 * Two tabs list something missing and the middle one leaves the key out, which puts marked and
 * unmarked tabs side by side.
 */
const LEAD = [
  { id: 'quick', label: 'Quick Save', missing: [1] },
  { id: 'more', label: 'More Info' },
  { id: 'next', label: 'Next Steps', missing: [2] },
] as const;

export const TabsWithErrorMarks = () => {
  const [active, setActive] = useState<(typeof LEAD)[number]['id']>('quick');
  return <Tabs tabs={LEAD} active={active} onSelect={setActive} />;
};
