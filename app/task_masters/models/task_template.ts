/*
 * Fits the shared catalogue to task templates: list and single record share one path, and the
 * searched name is asked for as the subject.
 */
import type { EventBus } from '../../context/bus';
import type { Query } from '../../lib/query_string';
import { Catalogue, type MasterFilter } from './catalogue';
import type { TaskTemplateRecord } from './records';

export class TaskTemplate extends Catalogue<TaskTemplateRecord> {
  constructor(bus: EventBus) {
    super(bus, 'task_template', 'task_template');
  }

  protected question({ name }: MasterFilter): Query {
    return { subject: name, group_name: null, category_name: null };
  }
}
