import type { OfflineLeadRecord } from '../../context/events/new_lead';
import { textOf } from '../../mixins/write';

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

/** What the user reads, on whatever page, when the server doesn't take leads that reach it later. */
export function refusedMessage(leads: readonly OfflineLeadRecord[]): string {
  const names = leads.map(({ shop_name }) => textOf(shop_name)).filter(Boolean);
  return `Refused by the server: ${names.join(', ') || 'a lead'}, saved without a network. Tap the number at the top of New Lead to see why, and to correct it.`;
}
