/** The length of a call in words: "1 hrs 2 mins 5 secs". Whole days are left out. */
export function callDuration(length: string | number | null | undefined): string {
  const seconds = Math.floor(Number(length) || 0);
  const hours = Math.floor(seconds / 3600) % 24;
  const minutes = Math.floor(seconds / 60) % 60;
  return [hours && `${hours} hrs`, minutes && `${minutes} mins`, `${seconds % 60} secs`]
    .filter(Boolean)
    .join(' ');
}
