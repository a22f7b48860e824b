/*
 * Turns a reply to a query into a card with a message, a single figure or a table. The outer view
 * only handles folding and passes everything else on to `Answer`, which picks the first case that
 * fits: failure, loading, no rows, one value, then the table. The column map drives the last two:
 * its names pick the values out of each row, and its letters decide how table cells are styled.
 */
import { ChevronDown } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { recordsIn } from '../../lib/values';
import { classes } from '../../lib/views/classes';
import { FixedHeaderTable } from './fixed_header_table';
import './task_kit.css';
import '../../lib/views/figures.css';

/** What the reporting product answers to one question. */
interface TidewellResult {
  /** A letter for the kind of each column's values, by the column's name. */
  readonly columns?: Readonly<Record<string, string>> | null;
  readonly data?: readonly Readonly<Record<string, unknown>>[] | null;
  readonly queryString?: {
    readonly partialQuery?: string | null;
    readonly currentWord?: string | null;
  } | null;
  readonly isError?: boolean;
  readonly errorMessage?: string;
  readonly loading?: boolean;
}

interface Props extends TidewellResult {
  /** The question stands above a table, too. */
  showTitleAlways?: boolean;
  showFixedTable?: boolean;
  /** The user can fold the answer away. */
  collapsible?: boolean;
}

/** A question to the reporting product, and its answer as it came. */
export function TidewellResultsView({ collapsible = false, ...result }: Props) {
  // Starts open. Folding takes the answer off the page, while the props keep the data for the next
  // time.
  const [show, setShow] = useState(true);
  return (
    <section class="card">
      {collapsible && (
        <button type="button" class="card-head" aria-expanded={show} onClick={() => setShow(!show)}>
          <span class="card-title">{show ? 'Hide' : 'Show'} context</span>
          <ChevronDown class="chevron" />
        </button>
      )}
      {(show || !collapsible) && (
        <div class={classes('card-body', !collapsible && 'card-lead')}>
          <Answer {...result} />
        </div>
      )}
    </section>
  );
}

function Answer({ isError, errorMessage, loading, showTitleAlways, showFixedTable, ...result }: Props) {
  const { partialQuery, currentWord } = result.queryString ?? {};
  // The two parts are joined without a space, so the first has to bring its own: "stock of " and
  // "silk" give "stock of silk". A missing part adds nothing.
  const question = asText(partialQuery) + asText(currentWord);
  // The order of the entries is the order of the columns, whatever order the fields of a row have.
  const columns = Object.entries(result.columns ?? {});
  const rows = recordsIn<Record<string, unknown>>(result.data);

  // Comes before the check for loading, so a failed query shows its error even while `loading` is
  // set.
  if (isError) {
    const heading = `Obtained error during processing of query:'${question}'`;
    return <Panel heading={heading} text={errorMessage} />;
  }
  if (loading) return <p role="status">Loading results for the query. Please wait..</p>;
  const [first, ...others] = rows;
  if (!first) return <Panel heading={question} text="No result obtained" />;
  const [column] = columns;
  // One column and one row make a single figure, shown large with its name above and the question
  // below. A second row or column leads to the table.
  if (column && columns.length === 1 && others.length === 0) {
    const [name] = column;
    return (
      <div class="tidewell-value">
        <p>{name}</p>
        <p class="figure-value">{asText(first[name])}</p>
        <p>{question}</p>
      </div>
    );
  }
  // Cells are looked up by column name, so a row that lacks a field gets an empty cell and the
  // others stay in their columns.
  return (
    <>
      {showTitleAlways && <h3 class="tidewell-question">{question}</h3>}
      <FixedHeaderTable
        showFixedTable={showFixedTable}
        headers={columns.map(([name, type]) => (
          <th key={name} class={kindOf(type)}>
            {name}
          </th>
        ))}
        content={rows.map((row, place) => (
          <tr key={place}>
            {columns.map(([name, type]) => (
              <td key={name} class={kindOf(type)}>
                {asText(row[name])}
              </td>
            ))}
          </tr>
        ))}
      />
    </>
  );
}

const Panel = ({ heading, text }: { heading: string; text?: string }) => (
  <>
    <h3 class="tidewell-question">{heading}</h3>
    <p>{text}</p>
  </>
);

/**
 * Only null and undefined become an empty text; 0 is shown as "0" and false as "false".
 */
const asText = (value: unknown): string => String(value ?? '');

/** Currency, numbers, whole numbers and quantities. */
const NUMERIC = ['C', 'N', 'I', 'Q'];

/**
 * The letter must match exactly, capital included; any other counts as not numeric.
 */
const kindOf = (type: string): string => (NUMERIC.includes(type) ? 'numeric' : 'non-numeric');
