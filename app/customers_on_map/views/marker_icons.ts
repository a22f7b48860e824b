const picture = (width: number, height: number, shapes: string): string =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${shapes}</svg>`,
  )}`;

/** Points at where the device is. */
export const ARROW = picture(
  32,
  40,
  '<path d="M11 2h10v18h9L16 38 2 20h9z" fill="#16834a" stroke="#fff" stroke-width="2" stroke-linejoin="round"/>',
);

/** Stands where a customer is known to be. */
export const STORED = picture(
  28,
  40,
  `<path d="M14 39C12 27 2 23 2 13a12 12 0 0 1 24 0c0 10-10 14-12 26z" fill="#3f51b5" stroke="#fff" stroke-width="2"/>
  <circle cx="14" cy="13" r="4" fill="#fff"/>`,
);

/** Stands for several customers close to each other. */
export const clusterOf = (count: number): string =>
  picture(
    48,
    48,
    `<circle cx="24" cy="24" r="23" fill="#ad4400" opacity=".3"/><circle cx="24" cy="24" r="17" fill="#ad4400"/>
    <text x="24" y="29" fill="#fff" font-family="sans-serif" font-size="14" font-weight="700" text-anchor="middle">${count}</text>`,
  );
