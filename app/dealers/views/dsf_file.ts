import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { perUser } from '../../context/present_user';
import { isDropped } from '../../lib/outcome';
import { Deferrable, OnBus } from '../../mixins/deferrable';
import { textOf } from '../../mixins/write';

class MailRequests extends Deferrable(OnBus, { cache: false, showError: true }) {}

const mail = perUser((bus) => new MailRequests(bus));

/** Has the server mail the dealer's DSF file. */
export async function sendDsfFile(): Promise<void> {
  BUS.trigger(events.dealers.setLoading, true);
  const answer = await mail().indexAt<{ message?: unknown } | null>('/vantro/send_mail.php', {
    purpose: 'dsf',
  });
  if (isDropped(answer)) return;
  BUS.trigger(events.dealers.setLoading, false);
  if (answer.ok) BUS.trigger(events.ui.alert, textOf(answer.value?.message) ?? '', 'Info');
}
