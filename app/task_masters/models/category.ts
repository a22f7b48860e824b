/*
 * Fits the shared catalogue to categories by giving it two paths and a question that holds nothing
 * but the searched name.
 */
import type { EventBus } from '../../context/bus';
import type { Query } from '../../lib/query_string';
import { Catalogue, type MasterFilter } from './catalogue';
import type { CategoryRecord } from './records';

export class Category extends Catalogue<CategoryRecord> {
  constructor(bus: EventBus) {
    super(bus, 'categories', 'category');
  }

  protected question({ name }: MasterFilter): Query {
    return { name };
  }
}
