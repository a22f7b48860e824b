import { PackageCheck } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LogisticRequest, RequestedMaterial } from '../../context/events/logistics';
import { UserAuthorization } from '../../lib/user_authorization';
import { recordsIn } from '../../lib/values';
import { MoreDetails } from '../../lib/views/more_details';
import { Pair } from '../../lib/views/pair';
import { useTitleSwipe } from '../../lib/views/title_swipe';
import { statusOf } from '../models/logistic_status';

interface Props {
  request: LogisticRequest;
  close: () => void;
}

/** The sheet about one request. What has arrived can be acknowledged, also when nobody knows how far it has come. */
export function LogisticMoreDetails({ request, close }: Props) {
  const swipes = useTitleSwipe(close);
  const status = statusOf(request);
  const { ack_details: arrival, sent_details: dispatch } = request;
  const materials = recordsIn<RequestedMaterial>(request.logistics);
  const acknowledge = {
    icon: PackageCheck,
    text: 'Acknowledge',
    action: () => openAcknowledgement(request),
    hidden:
      status === 'pending' ||
      status === 'acknowledged' ||
      !UserAuthorization.authorized('logistics', 'write'),
  };
  return (
    <div {...swipes}>
      <MoreDetails title={materials[0]?.material_name ?? ''} actions={[acknowledge]} closeHandler={close}>
        {(status === 'acknowledged' || status === 'unknown') && (
          <Details title="Confirmation:">
            <Pair label="Received DATE:">{arrival?.received_date}</Pair>
            <Pair label="Comments:">{arrival?.comments}</Pair>
          </Details>
        )}
        {status !== 'pending' && (
          <Details title="Courier Details:">
            <Pair label="SENT DATE:">{dispatch?.sent_date}</Pair>
            <Pair label="Courier Name:">{dispatch?.courier_name}</Pair>
            <Pair label="POD No:">{dispatch?.pod_no}</Pair>
            <Pair label="Expected Date of delivery:">{dispatch?.expected_delivery}</Pair>
          </Details>
        )}
        <Details title="Requested Materials:">
          {materials.map(({ material_name, quantity, expected_date }, place) => (
            <Pair key={place} label={material_name}>
              <div>Quantity: {quantity}</div>
              <div>Expected Date: {expected_date}</div>
            </Pair>
          ))}
        </Details>
      </MoreDetails>
    </div>
  );
}

const Details = ({ title, children }: { title: string; children: ComponentChildren }) => (
  <section>
    <h3 class="caption">{title}</h3>
    <dl>{children}</dl>
  </section>
);

function openAcknowledgement(request: LogisticRequest): void {
  BUS.trigger(events.logistics.logisticsAck.initTakeAction, request);
  BUS.trigger(events.ui.route, '/logistics/ack');
}
