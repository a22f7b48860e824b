/*
 * Draws specimens of the task kit's views: title bars, tabs, loaders, entry lists, form plugins
 * and result tables. Views that report through events get names from the gallery's own namespace.
 * Plugins are wrapped in a small form that holds their value, because they report changes through
 * a handler and get the value back as a prop. The result tables share one sample of stock, from
 * which single specimens leave out or replace parts.
 */
import { Ellipsis, Reply } from 'lucide-preact';
import type { FunctionComponent } from 'preact';
import { useState } from 'preact/hooks';
import { event } from '../context/event';
import type { FormElement } from '../lib/state_machine/types';
import { BarIcon } from '../lib/views/bar_icon';
import { ContentLoader } from '../task_kit/views/content_loader';
import { DslBanner } from '../task_kit/views/dsl_banner';
import { ListItemView, TimelineView } from '../task_kit/views/entry_lists';
import type { PluginProps } from '../task_kit/views/form_plugin';
import { Loader } from '../task_kit/views/loader';
import { LoadingView } from '../task_kit/views/loading_view';
import { PaginationStatusView } from '../task_kit/views/pagination_status_view';
import { RangeDateSelector } from '../task_kit/views/range_date_selector';
import { RetryControl } from '../task_kit/views/retry_control';
import { TabHeader } from '../task_kit/views/tab_header';
import { TidewellResultsView } from '../task_kit/views/tidewell_results_view';
import { TitleBar } from '../task_kit/views/title_bar';
import { ToggleBoolean } from '../task_kit/views/toggle_boolean';
import { Opener, Screen } from './screen';

/**
 * The type argument fixes what may come along with the event; the retry specimen passes 4711 as
 * its task id.
 */
const retried = event<[taskId?: number]>('gallery::retried');
const tabbed = event<[tab: string]>('gallery::tabbed');

export const TitleBarOfTask = () => (
  <TitleBar
    showBackButton
    title="Task"
    showEditButton
    onEdit={() => {}}
    customButton={<BarIcon label="Update" icon={Reply} />}
  />
);
export const TitleBarOfUnfinishedForm = () => {
  // Shown in the title, so it can be seen whether onOK has run although the bar is disabled.
  const [taps, setTaps] = useState(0);
  return (
    <TitleBar
      showBackButton
      title={`${taps} taps on save`}
      showOKButton
      disabled
      onOK={() => setTaps(taps + 1)}
    />
  );
};
/**
 * Combines the bar's own buttons with a custom one, given here as plain text with its action
 * beside it, and with an extra one. That one needs a key because it sits in an array.
 */
export const TitleBarWithEverything = () => (
  <TitleBar
    showBackButton
    title="GST return filing, level 2"
    showSaveButton
    showListingButton
    customButton="Assign"
    customButtonAction={() => {}}
    buttons={[<BarIcon key="more" label="More" icon={Ellipsis} />]}
  />
);

export const TabHeaderOfTasks = () => (
  <TabHeader tabs={['All', 'Critical', 'High', 'Low']} activeTab="All" rootEvent={tabbed} />
);

export const LoaderOverScreen = () => (
  <Screen>
    <TitleBar showBackButton title="Task" />
    <Loader />
  </Screen>
);
export const ContentLoaderInBothSizes = () => (
  <>
    <ContentLoader />
    <ContentLoader small />
  </>
);
export const RetryControlOfTask = () => (
  <RetryControl message="Unable to load the task" event={retried} eventArgs={[4711]} />
);
/**
 * The cache reports page 1 of 3, so the view is drawn in the middle of loading and not at its
 * start or end.
 */
export const LoadingViewOfStores = () => (
  <Screen>
    <LoadingView
      timeout={30}
      appState={{ loadingMessage: 'Loading the stores of Coimbatore' }}
      storeCache={{ summaryState: { currentPage: 1, totalPages: 3 } }}
    />
  </Screen>
);

/**
 * Shared by both list views, so that they can be compared on the same entries.
 */
const notes = [
  { author: 'Anjali Nair', text: 'The practice return is open until Friday.' },
  { author: 'Rohan Deshpande', text: 'Sales register done. Two invoices have no GSTIN.' },
  { author: 'Anjali Nair', text: 'Ask Chellam Stores for them.' },
];
/**
 * Works as an entryRenderer: the view hands over the entry as model, and the type is taken from
 * the notes themselves.
 */
const Note = ({ model }: { model: (typeof notes)[number] }) => (
  <p>
    <b>{model.author}</b> said: {model.text}
  </p>
);
export const TimelineViewOfNotes = () => (
  <div class="cards">
    <TimelineView entries={notes} entryRenderer={Note} />
  </div>
);
export const ListItemViewOfNotes = () => (
  <div class="cards">
    <ListItemView entries={notes} entryRenderer={Note} />
  </div>
);
export const PaginationStatusViewOfTasks = () => (
  <PaginationStatusView currentPage={2} totalPages={17} totalCount={332} />
);

/** A form of one field, which keeps what it is told. */
function FormOf({ plugin: Plugin, ...field }: { plugin: FunctionComponent<PluginProps> } & FieldSample) {
  // Takes the sample's value only as a start. Without one it is undefined, as for the range of
  // dates.
  const [value, setValue] = useState(field.value);
  // Called twice, for an editable and a readonly plugin over the same state, so a change in the
  // first shows in the second at once. The handler ignores its first argument, since there is only
  // one field. The element holds just the parts set here, which is why it needs the cast; a plugin
  // that reads more of a FormElement would find undefined.
  const draw = (readonly: boolean) => (
    <Plugin
      element={{ object: field, element: { value, valid: true, messages: [] } } as unknown as FormElement}
      config={{ readonly }}
      dataChangeHandler={(_, changed) => setValue(changed)}
    />
  );
  return (
    <div class="cards">
      <section class="card">
        <div class="card-body card-lead fields">
          {draw(false)}
          {draw(true)}
        </div>
      </section>
    </div>
  );
}
interface FieldSample {
  id: string;
  type: string;
  label: string;
  value?: unknown;
}

export const RangeDateSelectorOfSearch = () => (
  <FormOf plugin={RangeDateSelector} id="created" type="range-dates" label="Created between" />
);
/**
 * A bare value attribute means true, so the toggle starts switched on.
 */
export const ToggleBooleanOfSearch = () => (
  <FormOf plugin={ToggleBoolean} id="sticky" type="toggle-boolean" label="Sticky tasks only" value />
);
export const DslBannerOfTask = () => (
  <FormOf plugin={DslBanner} id="subject" type="text" label="Subject" value="Stock audit in Coimbatore" />
);

/**
 * The text ends with a space, which keeps it apart from the current word if the two are joined.
 */
const question = { partialQuery: 'stock value by item of Town Hall ', currentWord: 'godown' };
/**
 * The column names are also the keys of each row, so a renamed column has to change in both
 * places. The rows are written as arrays and turned into objects by position. One has no date and
 * negative numbers, to show how the table copes. The scrolling specimen repeats these four rows 25
 * times, which makes 100.
 */
const stock = {
  queryString: question,
  columns: { Item: 'S', 'Last sold': 'D', Quantity: 'Q', 'Value (₹)': 'C' },
  data: [
    ['Kanchipuram silk, 6 yards', '12/03/2025', '148', '23,68,000.00'],
    ['Cotton dhoti, double', '11/03/2025', '2,310', '9,24,000.00'],
    ['Shirting, mill dyed', '28/02/2025', '1,075.5', '3,22,650.00'],
    ['Returns not yet checked', undefined, '-12', '-18,400.00'],
  ].map(([item, sold, quantity, value]) => ({
    Item: item,
    'Last sold': sold,
    Quantity: quantity,
    'Value (₹)': value,
  })),
};

/**
 * Collapsible, with the title shown and the fixed table off; the specimen that scrolls leaves all
 * three at their defaults.
 */
export const TidewellResultsViewOfStock = () => (
  <div class="cards">
    <TidewellResultsView {...stock} showFixedTable={false} showTitleAlways collapsible />
  </div>
);
/** The table measures how much of the window is left for it, so it has to be in sight then. */
export const TidewellResultsViewThatScrolls = () => (
  <Opener>
    {() => (
      <div class="cards">
        <TidewellResultsView {...stock} data={Array.from({ length: 25 }, () => stock.data).flat()} />
      </div>
    )}
  </Opener>
);
/**
 * One column and one row, the smallest answer that still has a value.
 */
export const TidewellResultsViewOfOneValue = () => (
  <div class="cards">
    <TidewellResultsView
      queryString={{ partialQuery: 'total stock value ', currentWord: 'today' }}
      columns={{ 'Stock value': 'C' }}
      data={[{ 'Stock value': '₹ 1,42,36,250.00' }]}
    />
  </div>
);
/**
 * Three ways to have no rows: still loading, with no query given; an answer with columns but empty
 * data; and an error with its message.
 */
export const TidewellResultsViewWithoutAnswer = () => (
  <div class="cards">
    <TidewellResultsView loading />
    <TidewellResultsView queryString={question} columns={stock.columns} data={[]} />
    <TidewellResultsView queryString={question} isError errorMessage="The godown is not known." />
  </div>
);
