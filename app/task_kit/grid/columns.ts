import { useMemo, useState } from 'preact/hooks';
import type { GridField } from './grid_field';

export const MIN_WIDTH = 150;

/** The fields that get a column, in the order of the columns. */
export function shownFields(
  fields: readonly GridField[],
  purpose: string | undefined,
  dashboardFields: readonly string[] = [],
): readonly GridField[] {
  if (purpose === 'dashboard') {
    return fields.filter(({ data_key, locals_lookup_key }) =>
      dashboardFields.some((key) => key === data_key || key === locals_lookup_key),
    );
  }
  return fields
    .filter(({ included, internal }) => included || internal)
    .sort((one, other) => one.index - other.index);
}

/** The columns' widths in pixels. Of the room that they leave, each gets the more the further right it stands. */
export function columnWidths(fields: readonly GridField[], containerWidth: number): readonly number[] {
  const widths = fields.map(({ width = 0 }) => Math.max(MIN_WIDTH, width));
  const room = containerWidth - widths.reduce((sum, width) => sum + width, 0);
  const shares = (widths.length * (widths.length - 1)) / 2;
  return room > 0 && shares > 0 ? widths.map((width, place) => width + (room * place) / shares) : widths;
}

/** The host's fields with the widths that the user has given them. */
export function useResizedFields(hostFields: readonly GridField[]) {
  const [widths, setWidths] = useState<Readonly<Record<string, number>>>({});
  const fields = useMemo(
    () => hostFields.map((field) => ({ ...field, width: widths[field.data_key] ?? field.width })),
    [hostFields, widths],
  );
  const resize = (key: string, to: number) => {
    const width = Math.max(MIN_WIDTH, to);
    const field = hostFields.find(({ data_key }) => data_key === key);
    // The host finds the width there when it draws the grid anew. Fields in a model's state refuse it.
    if (field) Reflect.set(field, 'width', width);
    setWidths((others) => ({ ...others, [key]: width }));
  };
  return { fields, resize };
}
