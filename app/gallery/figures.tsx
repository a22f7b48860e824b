/*
 * Draws specimens of the figures and counters of a dashboard, with fixed values. Between them the
 * samples cover numbers and formatted text, figures with and without a click handler, flags, and a
 * list of items in place of a single value. Clicks go to a function that does nothing.
 */
import { Counter, Figure, FlaggedFigure } from '../lib/views/figures';

/**
 * Passing a handler, even an empty one, sets these figures apart from "Nothing to open", which
 * gets none.
 */
const nothing = () => {};

export const FiguresOfDashboard = () => (
  <div class="cards">
    <div class="figures">
      <Figure value={128} label="Total" onClick={nothing} />
      <Figure value={46} label="Demo stage" class="active" onClick={nothing} />
      <Figure value="₹8,42,500" label="Expected value" onClick={nothing} />
      <Figure value="0" label="Nothing to open" />
      <Figure value="₹1,28,42,500" label="Collections" onClick={nothing}>
        <span class="figure-label">from 7 customers</span>
      </Figure>
      <Figure value={19} label="Over both columns" class="whole" color={2} onClick={nothing} />
    </div>
  </div>
);

export const FiguresWithFlags = () => (
  <div class="cards">
    <div class="figures">
      <FlaggedFigure title="Orders" flag="G" value={14} label="of 12 planned" />
      <FlaggedFigure title="Order value" flag="A" value="₹3,84,500" label="of ₹5,00,000" />
      <FlaggedFigure
        title="Visits"
        flag="R"
        items={[
          { label: 'Planned', value: 21 },
          { label: 'Done', value: 9 },
          { label: 'Cancelled', value: 4 },
          { label: 'Pending', value: 8 },
        ]}
      />
      <FlaggedFigure title="Demos" value={6} />
    </div>
  </div>
);

/**
 * Builds the pair of counts that a Counter takes, so counts(4, 17) gives Tmrw 4 and Total 17. Both
 * entries keep their handler at zero, as in the Support row.
 */
const counts = (tomorrow: number, total: number) => [
  { label: 'Tmrw', value: tomorrow, onClick: nothing },
  { label: 'Total', value: total, onClick: nothing },
];

export const CountersOfDayPlan = () => (
  <div class="block">
    <div class="counters">
      <Counter label="Appointment" counts={counts(4, 17)} />
      <Counter label="Followup" counts={counts(0, 31)} />
      <Counter label="Support" counts={counts(0, 0)} />
    </div>
  </div>
);
