import type { SupportTicket } from '../../context/events/ticket_entry';
import { recordsIn } from '../../lib/values';
import { HistoryList } from './history_list';

/** The tickets of a customer, those to be dealt with first. */
export class SupportHistory extends HistoryList<SupportTicket>() {
  override readonly searchPath = '/vantro/lumora_support_tickets.php';
  protected readonly kind = { sort_type: 'pending' };

  protected override parse(answer: { total_count?: number; tickets?: unknown }): SupportTicket[] {
    this.totalCount = answer.total_count;
    return recordsIn(answer.tickets);
  }
}
