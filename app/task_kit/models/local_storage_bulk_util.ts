/** Reads or writes all that the phone's storage holds, as the texts that stand there. */
export const LocalStorageBulkUtil = {
  read: (): Record<string, string> => ({ ...localStorage }),

  /** What has other keys stays. */
  write(contents: Readonly<Record<string, string>>): void {
    for (const [key, text] of Object.entries(contents)) localStorage.setItem(key, text);
  },
};
