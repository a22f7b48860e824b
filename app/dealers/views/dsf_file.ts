import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isDropped } from '../../lib/outcome';
import { textOf } from '../../lib/state_machine/accepted_form';
import { Deferrable, OnBus } from '../../mixins/deferrable';

class MailRequests extends Deferrable(OnBus, { cache: false, showError: true }) {}

const mail = new MailRequests(BUS);

/** Has the server mail the dealer's DSF file. */
export async function sendDsfFile(): Promise<void> {
  BUS.trigger(events.dealers.setLoading, true);
  const answer = await mail.indexAt<{ message?: unknown } | null>('/vantro/send_mail.php', {
    purpose: 'dsf',
  });
  if (isDropped(answer)) return;
  BUS.trigger(events.dealers.setLoading, false);
  if (answer.ok) BUS.trigger(events.ui.alert, textOf(answer.value?.message) ?? '', 'Info');
}
