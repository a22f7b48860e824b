import type { SupportTicket } from '../../context/events/ticket_entry';
import { HistoryList } from './history_list';

/** The tickets of a customer, those to be dealt with first. */
export class SupportHistory extends HistoryList<SupportTicket>() {
  override readonly searchPath = '/vantro/lumora_support_tickets.php';
  protected override readonly rowsField = 'tickets';
  protected readonly kind = { sort_type: 'pending' };
}
