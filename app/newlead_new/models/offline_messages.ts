export const NOT_STORED =
  'This lead is not saved: there is no network, and no room left on this phone. Keep it open, and save it again later.';

/** What the user reads once a lead is stored on the phone. Pictures would take up too much room there. */
export function storedMessage(isEdited: boolean, picturesTaken: boolean): string {
  if (isEdited) {
    const message = 'Successfully edited the offline saved lead details';
    return picturesTaken ? `${message}. But the Images you have uploaded will not be saved` : message;
  }
  return picturesTaken
    ? 'Lead saved successfully in offline mode. But the Images you have uploaded will not be saved in offline Mode.'
    : 'Successfully saved lead in offline mode';
}
