import { parseDate } from '../../lib/dates';

/** How a store wants the values of its reports written. */
export interface DataFormat {
  /** In dayjs' pattern language, as all dates of the app. */
  DATE_FORMAT: string;
  /** Decimal places of quantities, of amounts and of other numbers. */
  QTY_DECIMAL?: number | string;
  CURRENCY_DECIMAL?: number | string;
  NUMERIC_DECIMAL?: number | string;
  /** Tells by its marks how digits are grouped. */
  CURRENCY_FORMAT: string;
}

type Value = string | number | null | undefined;

const THOUSANDS = /\B(?=(\d{3})+$)/g;
const LAKHS = /\B(?=(\d{2})*\d{3}$)/g;

const INDIAN = { groups: LAKHS, separator: ',', point: '.' };
/** The first style whose mark is in the currency format counts; without one it is the Indian. */
const STYLES = [
  { mark: '####.##', groups: THOUSANDS, separator: '', point: '.' },
  { mark: '###.###,##', groups: THOUSANDS, separator: '.', point: ',' },
  { mark: '###,###.##', groups: THOUSANDS, separator: ',', point: '.' },
];

export const TidewellFormatter = {
  /** A value of a business report as users read it. The type is the letter that the report gives the column. */
  parseData(value: Value, type: string | undefined, format: DataFormat): Value {
    switch (type) {
      case 'D':
        return dated(value, format.DATE_FORMAT) ?? value;
      case 'M':
        return dated(value, `${format.DATE_FORMAT} HH:mm`) ?? 'Invalid date';
      case 'Q':
        return rounded(value, format.QTY_DECIMAL);
      case 'C':
        return grouped(rounded(value, format.CURRENCY_DECIMAL), format.CURRENCY_FORMAT);
      case 'N':
        return rounded(value, format.NUMERIC_DECIMAL);
      case 'R':
      case 'I':
        return rounded(value, 0);
      default:
        return value;
    }
  },
};

function dated(value: Value, pattern: string): string | undefined {
  const date = parseDate(value ?? null);
  return date.isValid() ? date.format(pattern) : undefined;
}

/** Reads the number that a text such as "12.5 kg" begins with. */
function rounded(value: Value, places: number | string | undefined): string {
  const count = Number.parseInt(String(places), 10) || 0;
  const text = Number.parseFloat(String(value)).toFixed(Math.min(Math.max(count, 0), 100));
  // Nobody owes nothing.
  return /[1-9N]/.test(text) ? text : text.replace('-', '');
}

function grouped(amount: string, currencyFormat: string): string {
  const { groups, separator, point } = STYLES.find(({ mark }) => currencyFormat.includes(mark)) ?? INDIAN;
  const [whole = '', decimals] = amount.split('.');
  return [whole.replace(groups, separator), decimals].filter(Boolean).join(point);
}
