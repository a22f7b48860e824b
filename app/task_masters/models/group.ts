/*
 * Fits the shared catalogue to groups by giving it two paths and a question whose category name is
 * sent as null.
 */
import type { EventBus } from '../../context/bus';
import type { Query } from '../../lib/query_string';
import { Catalogue, type MasterFilter } from './catalogue';
import type { GroupRecord } from './records';

export class Group extends Catalogue<GroupRecord> {
  constructor(bus: EventBus) {
    super(bus, 'groups', 'group');
  }

  protected question({ name }: MasterFilter): Query {
    return { name, category_name: null };
  }
}
