/*
 * Sends one GET request on the present user's bus and passes its busy flag on to the dealers'
 * state as an event.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { userBus } from '../../context/present_user';
import { write } from '../../mixins/write';

/** Has the server mail the dealer's DSF file. */
export async function sendDsfFile(): Promise<void> {
  await write(userBus(), '/vantro/send_mail.php', {
    method: 'GET',
    query: { purpose: 'dsf' },
    busy: (loading) => BUS.trigger(events.dealers.setLoading, loading),
  });
}
