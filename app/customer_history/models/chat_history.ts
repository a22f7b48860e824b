/*
 * Makes the shared history list one of chats, with its own address and purpose.
 */
import { withTranscript } from '../../lib/customers/detail_answer';
import type { PastChat } from '../../lib/customers/detail_groups';
import { recordsIn } from '../../lib/values';
import { HistoryList } from './history_list';

/** The chats of a customer with the support desk. */
export class ChatHistory extends HistoryList<PastChat>({ key: 'chat_id' }) {
  override readonly searchPath = '/vantro/get_customer_details.php';
  protected readonly kind = { purpose: 18 };

  protected override parse(answer: { total_count?: number; elements?: unknown }): PastChat[] {
    // This answer names its rows "elements" and its count "total_count", so both are taken out
    // here before the transcripts are added.
    this.totalCount = answer.total_count;
    return recordsIn<PastChat>(answer.elements).map(withTranscript);
  }
}
