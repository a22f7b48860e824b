/*
 * Draws specimens of rows with menus, contact sheets, filters and a timeline. The filters share
 * one pattern: Filter hands its child a close function, and the choice inside calls it before
 * storing the new value in the specimen's state. That state then flows back into the filter, which
 * shows whether it is set and, in some cases, a short word for it. Some specimens print the chosen
 * value as JSON below, so the exact shape that a choice hands over can be seen.
 */
import { Calendar, Phone } from 'lucide-preact';
import { useState } from 'preact/hooks';
import type { DateWindow, MonthOfYear, WindowFilter } from '../context/events/arguments';
import { formattedDate } from '../lib/dates';
import { ContactsSheet } from '../lib/views/contacts_sheet';
import { DateBlock } from '../lib/views/date_block';
import { DateChoice } from '../lib/views/date_choice';
import { DateRange } from '../lib/views/date_range';
import { Filter } from '../lib/views/filter';
import { MenuRow } from '../lib/views/menu_row';
import { MonthChoice } from '../lib/views/month_choice';
import { MenuItem } from '../lib/views/popup_menu';
import { TakeAction } from '../lib/views/take_action';
import { TimelineEvent } from '../lib/views/timeline';
import { WindowChoice } from '../lib/views/window_choice';
import { contacts } from './dialogs_and_sheets';
import { Opener, Screen } from './screen';

const SHOPS = ['Hirakani Dairy Products', 'Malarvizhi Silks', 'Damodar Plywoods', 'Gulmohar Sweets'];

/**
 * Also stands below two of the filters, so that they have content to lie over.
 */
const Rows = () => {
  // One text for the whole list, so a tap in one row's menu changes this line in all four.
  const [done, setDone] = useState('Customer Id: 104512');
  return (
    <ul>
      {SHOPS.map((name, place) => {
        // Built anew for each shop, because the handlers close over its name.
        const entries = (
          <>
            <MenuItem icon={TakeAction} onClick={() => setDone(`Action for ${name}`)}>
              Take Action
            </MenuItem>
            <MenuItem icon={Phone} onClick={() => setDone(`Call ${name}`)}>
              Contacts
            </MenuItem>
          </>
        );
        // The place decides which case a row shows. Places 0, 1 and 3 get the dates 2025-03-01,
        // -02 and -04, while place 2 has none; only place 1 has text in its date block. The last
        // row gets false instead of a menu, and the class "shut".
        return (
          <MenuRow
            key={name}
            name={name}
            start={
              <DateBlock date={place === 2 ? null : `2025-03-0${place + 1}`}>
                {place === 1 ? '3d' : null}
              </DateBlock>
            }
            menu={place < 3 && entries}
            class={place === 3 ? 'shut' : ''}
          >
            <span class="row-title caps">{name}</span>
            <span class="row-line">{done}</span>
            <span class="row-line">Nashik, Maharashtra</span>
          </MenuRow>
        );
      })}
    </ul>
  );
};

export const RowsWithMenus = () => (
  <Screen>
    <div class="page bare fill">
      <div class="infinite-scroll">
        <Rows />
      </div>
    </div>
  </Screen>
);

/**
 * The place gives both the class and the days, so "local" gets p1 and 1d, and "outst" p5 and 5d.
 * Reordering the kinds would change their stripes.
 */
export const RowWithStripe = () => (
  <ul>
    {['local', 'high', 'exsta', 'low', 'outst'].map((kind, place) => (
      <li class="row" key={kind}>
        <span class={`strip p${place + 1}`}>{kind}</span>
        <DateBlock date="2025-03-10">{place + 1}d</DateBlock>
        <div class="row-text">
          <span class="row-title">Madurai and Theni</span>
          <span class="row-line">Train, taxi, hotel</span>
        </div>
      </li>
    ))}
  </ul>
);

/**
 * Has no customer_contacts of its own. One sheet adds them by spreading, the other leaves them out
 * to show the sheet without any.
 */
const customer = { cust_id: 'C-204417', cust_name: 'kadamba auto spares' };

export const ContactsSheetWithContacts = () => (
  <Opener>
    {(close) => <ContactsSheet customer={{ ...customer, customer_contacts: contacts }} onClose={close} />}
  </Opener>
);
export const ContactsSheetWithoutContacts = () => (
  <Opener>{(close) => <ContactsSheet customer={customer} onClose={close} />}</Opener>
);

export const FilterOfOneDay = () => {
  // An empty string means that no day is chosen. The filter is then unset, and its word is empty
  // too, because formattedDate is skipped.
  const [date, setDate] = useState('');
  return (
    <Screen>
      <div class="page bare fill">
        <div class="infinite-scroll">
          <Filter isSet={Boolean(date)} icon={Calendar} word={date && formattedDate(date)}>
            {(close) => (
              <DateChoice
                date={date}
                onChoose={(day) => {
                  close();
                  setDate(day);
                }}
              />
            )}
          </Filter>
          <Rows />
        </div>
      </div>
    </Screen>
  );
};

export const FilterOfDates = () => {
  // An empty object is the unset range, and from_date alone decides whether the filter counts as
  // set.
  const [range, setRange] = useState<DateWindow>({});
  return (
    <Screen>
      <div class="page bare fill">
        <div class="infinite-scroll">
          <Filter isSet={Boolean(range.from_date)}>
            {(close) => {
              // Choosing and resetting take the same path. A reset is the choice of an empty
              // range, so it closes the filter as well.
              const choose = (chosen: DateWindow) => {
                close();
                setRange(chosen);
              };
              return <DateRange range={range} onChoose={choose} onReset={() => choose({})} />;
            }}
          </Filter>
          <Rows />
        </div>
      </div>
    </Screen>
  );
};

/**
 * The keys are the window names that end up in the state; the values are the labels offered for
 * them.
 */
const WINDOWS = { mtd: 'MTD', today: 'TODAY', range: 'RANGE' };
/**
 * Shorter words for the filter itself, looked up by the same keys, so a chosen "today" reads DAY
 * there and TODAY among the choices. A window added above needs an entry here, or the filter gets
 * no word.
 */
const WORDS: Record<string, string> = { mtd: 'MTD', today: 'DAY', range: 'R' };

export const FilterOfWindows = () => {
  // Starts with a window and has no reset, which is why isSet is passed as a constant.
  const [chosen, setChosen] = useState<WindowFilter>({ window: 'mtd' });
  return (
    <Screen>
      <div class="page bare cards">
        <Filter isSet word={WORDS[chosen.window]}>
          {(close) => (
            <WindowChoice
              windows={WINDOWS}
              chosen={chosen}
              onChoose={(window) => {
                close();
                setChosen(window);
              }}
            />
          )}
        </Filter>
        <div class="card card-body">{JSON.stringify(chosen)}</div>
      </div>
    </Screen>
  );
};

/**
 * The first month is read on the first render only; after that the state leads.
 */
const Months = ({ first, optional }: { first: MonthOfYear; optional?: boolean }) => {
  const [chosen, setChosen] = useState(first);
  return (
    <Screen>
      <div class="page bare cards">
        <Filter isSet={Boolean(chosen.month)}>
          {(close) => {
            const choose = (month: MonthOfYear) => {
              close();
              setChosen(month);
            };
            // Empty strings stand for no month. The empty month makes isSet false, while "3" makes
            // it true.
            const reset = () => choose({ month: '', year: '' });
            // Without optional, onReset is undefined, so the choice is given no way back to no
            // month.
            return <MonthChoice chosen={chosen} onChoose={choose} onReset={optional ? reset : undefined} />;
          }}
        </Filter>
        <div class="card card-body">{JSON.stringify(chosen)}</div>
      </div>
    </Screen>
  );
};
/**
 * The month is a string here and the year a number, both as MonthOfYear allows; the unset form
 * uses empty strings for both.
 */
export const FilterOfMonths = () => <Months first={{ month: '3', year: 2025 }} />;
export const FilterOfMonthsOrNone = () => <Months first={{ month: '', year: '' }} optional />;

/**
 * Each event shows another mix of input: a date with a time, a plain date, a date with its own
 * format, and null. Outcome, foot and children are left out in turn, as an event can do without
 * them.
 */
export const TimelineOfBooking = () => (
  <div class="cards">
    <section class="card">
      <h2 class="card-head">BOOKING TIMELINE:</h2>
      <ol class="card-body">
        <TimelineEvent
          date="2025-03-11 15:26:00"
          outcome="approved"
          title="Ticket booked"
          foot="11/03/25, 03:26 pm"
        >
          <p class="row-line wrap">Travel desk: Seats 41 and 42 in C2, chair car</p>
        </TimelineEvent>
        <TimelineEvent date="2025-03-10" outcome="rejected" title="Sent back" />
        <TimelineEvent date="2025-02-10" format={['MMM', 'YY']} title="Requested">
          <p class="row-line wrap">Rohan Deshpande: Product training at the head office</p>
        </TimelineEvent>
        <TimelineEvent date={null} title="Without a date" />
      </ol>
    </section>
  </div>
);
