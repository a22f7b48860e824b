/** What one segment, bar or point of a chart stands for. The legend lists the same entries. */
export interface ChartEntry {
  readonly label: string;
  readonly value: number;
  /** The value as users read it, where that isn't the plain number: "4,72,000". */
  readonly text?: string;
  /** Its place in the palette, counted from 0, when it isn't the place in the list. */
  readonly color?: number;
  /** Neither the chart nor the legend opens anything for it. */
  readonly inert?: boolean;
}

export const shownValue = ({ text, value }: ChartEntry): string => text ?? String(value);
