import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** Material that was asked for, and what became of it. */
export interface LogisticRequest {
  readonly id: string;
  /** "1" pending, "2" sent, "3" acknowledged. */
  readonly status?: string | null;
  readonly requested_date?: string | null;
  readonly logistics?: readonly RequestedMaterial[] | null;
  readonly sent_details?: {
    readonly sent_date?: string | null;
    readonly courier_name?: string | null;
    readonly pod_no?: string | null;
    readonly expected_delivery?: string | null;
  } | null;
  readonly ack_details?: { readonly received_date?: string | null; readonly comments?: string | null } | null;
}

export interface RequestedMaterial {
  readonly material_name?: string | null;
  readonly quantity?: string | number | null;
  readonly expected_date?: string | null;
}

export const logistics = {
  initTakeAction: event('app::logistics::initTakeAction'),
  autoSave: event<FieldEdit>('app::logistics::autoSave'),
  takeAction: event('app::logistics::takeAction'),
  add: event('app::logistics::add'),
  update: event<[lineIndex: number, attribute: string, value: unknown]>(
    'app::logistics::update(index,attribute,value)',
  ),
  delete: event<[lineIndex: number]>('app::logistics::delete(index)'),
  list: event('app::logistics::list'),
  listMore: event('app::logistics::listMore'),
  flushCache: silent('app::logistics::flushCache'),
  refresh: silent('app::logistics::refresh'),
  logisticsAck: {
    initTakeAction: event<[request: LogisticRequest]>('app::logistics::logisticsAck::initTakeAction'),
    autoSave: event<FieldEdit>('app::logistics::logisticsAck::autoSave'),
    takeAction: event('app::logistics::logisticsAck::takeAction'),
    asyncParams: event<OptionsRequest>('app::logistics::logisticsAck::asyncParams'),
  },
  asyncParams: event<OptionsRequest>('app::logistics::asyncParams'),
} as const;
