/** How the types of claims are written where there is little room. */
export const TYPES: Readonly<Record<string, string | undefined>> = {
  outstation: 'outst',
  exstation: 'exsta',
  local: 'local',
  byod: 'byod',
};
