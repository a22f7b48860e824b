import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest, TakenPicture } from './arguments';

/** A complaint of a customer. */
export interface SupportTicket {
  readonly id: string;
  /** "open", "closed" or another word. */
  readonly status?: string | null;
  readonly complaint_date?: string | null;
  readonly summary?: string | null;
  readonly customer_name?: string | null;
  readonly product?: string | null;
  /** Rich text, with its markup as character references. */
  readonly description?: string | null;
  readonly assigned_employee?: string | null;
  /** The status in words for users. */
  readonly complaint_status?: string | null;
  readonly assure_comments?: readonly TicketComment[] | null;
}

export interface TicketComment {
  readonly datetime?: string | null;
  readonly by?: string | null;
  /** Rich text, as the ticket's description. */
  readonly comment?: string | null;
  readonly status?: string | null;
}

export const ticketEntry = {
  initTakeAction: event('app::ticketEntry::initTakeAction'),
  autoSave: event<FieldEdit>('app::ticketEntry::autoSave'),
  takeAction: event('app::ticketEntry::takeAction'),
  asyncParams: event<OptionsRequest>('app::ticketEntry::asyncParams(id,params)'),
  list: event('app::ticketEntry::list'),
  listMore: event('app::ticketEntry::listMore'),
  updateSelected: event<[ticket: SupportTicket]>('app::ticketEntry::updateSelected'),
  flushCache: event('app::ticketEntry::flushCache'),
  toggleOptions: silent('app::ticketEntry::toggleOptions'),
  reOpen: event<[comments: string]>('app::ticketEntry::reOpen'),
  ticketDetail: event<[ticketId: string]>('app::ticketEntry::ticketDetail'),
  addCustomerImage: event<[picture: TakenPicture]>('app::ticketEntry::addCustomerImage'),
  removeCustomerImage: event<[index: number]>('app::ticketEntry::removeCustomerImage'),
} as const;
