/** Pixels between two lines of text that stand below each other. */
const LINE = 20;

/** Puts lines of text as near to the heights they belong to, which ascend, as their distance and the edges allow. */
export function spread(heights: readonly number[], bottom: number): number[] {
  const places: number[] = [];
  for (const height of heights) places.push(Math.max(height, (places.at(-1) ?? -LINE / 2) + LINE));
  let lowest = bottom - LINE / 2;
  for (const [index, place] of [...places.entries()].reverse()) {
    places[index] = Math.min(place, lowest);
    lowest = Math.min(place, lowest) - LINE;
  }
  return places;
}
