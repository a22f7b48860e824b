/*
 * Exports small components that each show one or more task-kit views with fixed props, for a
 * gallery. Where a view reports back, its callback writes into local state and the component
 * prints the result, so a click can be seen to have arrived. Views that can be dismissed sit
 * inside an Opener, whose child function receives the close callback. The form field keeps its
 * state in a module-level model, and the component copies that state after each input.
 */
import { ArrowUpDown, Phone, Plus, Share2 } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { event } from '../context/event';
import { AddValidation } from '../lib/views/add_validation';
import { FormFieldModel } from '../task_kit/models/form_field_model';
import { KitValidators } from '../task_kit/models/kit_validators';
import { URLAutoCorrector } from '../task_kit/models/url_auto_corrector';
import { ExtendedAnchor, ExtendedButton } from '../task_kit/views/extended_clickables';
import { IFrameView } from '../task_kit/views/iframe_view';
import type { SummaryCard } from '../task_kit/views/kit_card_factory';
import { KitCardGrid } from '../task_kit/views/kit_card_grid';
import { KitVideoPlayer } from '../task_kit/views/kit_video_player';
import { ModalContainer } from '../task_kit/views/modal_container';
import { ModalWrapper } from '../task_kit/views/modal_wrapper';
import { OnscreenMenu } from '../task_kit/views/onscreen_menu';
import { TitleBar } from '../task_kit/views/title_bar';
import { RowContainerWrapper } from '../task_kit/views/wrappers';
import { Opener, Screen } from './screen';

/**
 * The values mix counts with ready-made text, so an entry infers as an array of string or number;
 * the defaults cover elements that the type checker holds possibly absent, and String() narrows
 * the label. The value keeps its own type: 42 stays a number, '12.4 L' stays text.
 */
const figures = [
  ['new', 'New', 42],
  ['demo', 'Demo', 18],
  ['quoted', 'Quoted', 11],
  ['won', 'Won', 6],
  ['lost', 'Lost', 3],
  ['open', 'Open', '12.4 L'],
  ['due', 'Due', '3.85 L'],
].map(([id = '', label = '', value = '']) => ({ id, label: String(label), value, sub_label: 'Coimbatore' }));

/**
 * Takes the first count figures, so the order of the figures matters: 5 gives the plain counts
 * from New to Lost, 6 adds Open, and 7 also adds Due, the latter two being text. Without a status
 * the property is present but undefined.
 */
const list = (root_label: string, count: number, status?: string): SummaryCard => ({
  type: 'list',
  root_label,
  status,
  items: figures.slice(0, count),
  key: { window: 'mtd' },
  item_key: 'stage',
});
/**
 * Covers the variations side by side: text and numeric highlights, lists with and without a
 * status, and a last highlight that has neither text nor status.
 */
const cards: SummaryCard[] = [
  {
    type: 'highlight',
    root_label: 'Collections',
    status: 'G',
    text: '₹12,84,500',
    summary: '107% of target',
  },
  { type: 'highlight', root_label: 'Visits', status: 'R', text: 9, summary: '21 were planned' },
  list('Leads by stage', 5, 'A'),
  list('Leads and their value', 7),
  list('Leads of this week', 6, 'G'),
  { type: 'highlight', root_label: 'Nothing to tell yet', summary: 'Not shown without a figure' },
];

/**
 * The submission is turned into JSON because the output element can only print text; this shows
 * the whole object that the grid passes on.
 */
export const KitCardGridOfLeads = () => {
  const [last, setLast] = useState('nothing');
  return (
    <div class="cards">
      <KitCardGrid cards={cards} onClick={(submission) => setLast(JSON.stringify(submission))} />
      <output>Reported: {last}</output>
    </div>
  );
};

/**
 * One handler and one counter serve all four controls, including the two marked as in progress, so
 * the total reveals whether those still report clicks.
 */
export const ExtendedClickables = () => {
  const [taps, setTaps] = useState(0);
  // Adds to the count of the current drawing, so two calls before the next redraw would count as
  // one.
  const tap = () => setTaps(taps + 1);
  return (
    <div class="cards">
      <ExtendedAnchor content="Ask for another password" onClick={tap} />
      <ExtendedAnchor content="Asking for another password" onClick={tap} processingInProgress />
      <ExtendedButton content="Send" onClick={tap} />
      <ExtendedButton content="Sending" onClick={tap} processingInProgress additionalClasses={['quiet']} />
      <output>{taps} taps</output>
    </div>
  );
};

/**
 * The save handler is passed although the button is disabled. If it were called, the body would
 * change from 'Nothing written yet.' to 'Write something first.', which makes such a call visible.
 */
export const ModalContainerWithUnfinishedForm = () => {
  const [taps, setTaps] = useState(0);
  return (
    <Opener>
      {(close) => (
        <ModalContainer
          title="Note on Chellam Stores"
          body={<p>{taps ? 'Write something first.' : 'Nothing written yet.'}</p>}
          saveText="Add"
          saveButtonDisabled
          onSave={() => setTaps(taps + 1)}
          onClose={close}
        />
      )}
    </Opener>
  );
};

/**
 * isOpen is constant because the Opener decides when the dialog exists. Applying and dismissing
 * both just close it: the checkboxes are uncontrolled, and no handler reads their ticks.
 */
export const ModalWrapperOfGivenHeight = () => (
  <Opener>
    {(close) => (
      <ModalWrapper
        isOpen
        title="Choose filter for Priority:"
        style={{ content: { height: '450px' } }}
        onRequestClose={close}
        onApply={close}
      >
        {['Critical', 'High', 'Medium', 'Low'].map((priority) => (
          <label key={priority} class="choice">
            <input type="checkbox" class="tick" />
            {priority}
          </label>
        ))}
      </ModalWrapper>
    )}
  </Opener>
);

export const OnscreenMenuOfTasks = () => {
  const [last, setLast] = useState('nothing');
  // Each entry's handler stores its own label, so the line above the menu names the entry that was
  // chosen. The type of Plus stands for the other icons too.
  const entry = (label: string, icon: typeof Plus) => ({ label, icon, handler: () => setLast(label) });
  return (
    <Screen>
      <TitleBar showBackButton title="Tasks" />
      <p class="blank">Chosen: {last}</p>
      <OnscreenMenu
        menuDefs={[
          entry('Create task', Plus),
          entry('Sort by priority', ArrowUpDown),
          entry('Call the owner', Phone),
          entry('Share the list', Share2),
        ]}
      />
    </Screen>
  );
};

const website = new FormFieldModel(
  'http://',
  [KitValidators.Required(), KitValidators.Url()],
  undefined,
  URLAutoCorrector(),
);

/**
 * The input is controlled by the model's state, not by the raw text of the event, so the field
 * displays whatever value the model has settled on, together with its messages.
 */
export const FormFieldModelOfWebsite = () => {
  const [{ value, messages }, setState] = useState(website.getInitialState());
  return (
    <div class="cards">
      <AddValidation errorMessages={messages}>
        <label class="box">
          <span class="field-label">Website</span>
          <input
            class="input"
            value={value}
            inputMode="url"
            onInput={({ currentTarget }) => {
              // The model must take the new value before its state is read; the other way round
              // the field would be redrawn with the previous value and messages.
              website.setValue(currentTarget.value);
              setState(website.getState());
            }}
          />
        </label>
      </AddValidation>
    </div>
  );
};

/**
 * Shared by the three frames below. Nothing in this module binds it, so triggering it changes none
 * of their props.
 */
const retried = event('gallery::frame::retried');

/**
 * The three frame components differ in two flags: here it is loading without a pipe, next it has
 * stopped loading without a pipe, and last it has stopped loading with the pipe established.
 */
export const IFrameViewThatWaits = () => (
  <Screen>
    <IFrameView loading pipeEstablished={false} establishPipeEvent={retried} urlToLoad="about:blank" />
  </Screen>
);
export const IFrameViewWithoutAnswer = () => (
  <IFrameView loading={false} pipeEstablished={false} establishPipeEvent={retried} urlToLoad="about:blank" />
);
export const IFrameViewOfPage = () => (
  <Screen>
    <IFrameView loading={false} pipeEstablished establishPipeEvent={retried} urlToLoad="/icon.svg" />
  </Screen>
);

export const RowContainerOfFigures = () => (
  <div class="cards">
    <RowContainerWrapper>
      <p class="card card-body card-lead">12 tasks are yours</p>
      <p class="card card-body card-lead">4 of them are late</p>
    </RowContainerWrapper>
  </div>
);

/**
 * The child function ignores the close callback. The fixed box of 320 pixels shows how the player
 * copes with little width.
 */
export const KitVideoPlayerInNarrowBox = () => (
  <Opener>
    {() => (
      <div style={{ width: '320px' }}>
        <KitVideoPlayer url="https://youtu.be/aqz-KE-bpKQ" />
      </div>
    )}
  </Opener>
);
