interface Asked {
  offset?: string;
  page_size?: string;
}

/**
 * Takes a page from the lists that stand in tabs. One answer has the first page of them all, but a further one of the
 * tab alone that it was asked for.
 */
export const pagesInTabs =
  ({ offset = '0', page_size = '20' }: Asked, asked?: string) =>
  <Row>(tab: string, list: readonly Row[]): Row[] => {
    const start = Number(offset);
    return start > 0 && tab !== asked ? [] : list.slice(start, start + Number(page_size));
  };
