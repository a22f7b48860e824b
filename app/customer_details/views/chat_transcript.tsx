import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import type { CustomersState } from '../models/customers_state';

interface Props {
  customers: CustomersState;
}

/** What was said in a past chat of a customer. */
export const ChatTranscript = ({ customers }: Props) => (
  <>
    <LatestReleasesHeader title="chat history" />
    <main class="page chat">{customers.expel.chatHistory?.chat_id}</main>
  </>
);
