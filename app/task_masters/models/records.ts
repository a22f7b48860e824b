import type { IdLabel } from '../../context/events/tasks';

interface Master {
  readonly id: number;
  readonly description?: string | null;
}

/** The masters stand in three levels: a category holds groups, and a group templates of tasks. */
export interface CategoryRecord extends Master {
  readonly name?: string | null;
  readonly learning_type_label?: string | null;
  readonly prerequisites?: readonly { readonly name?: string | null }[] | null;
  readonly group_count?: number | null;
  readonly task_template_count?: number | null;
  /** Only of a category that was asked for alone. */
  readonly groups?: readonly GroupRecord[] | null;
}

export interface GroupRecord extends Master {
  readonly name?: string | null;
  readonly category?: IdLabel | null;
  readonly order?: number | null;
  readonly task_template_count?: number | null;
  /** Only of a group that was asked for alone. */
  readonly task_templates?: readonly TaskTemplateRecord[] | null;
}

interface Named {
  readonly id: number;
  readonly name?: string | null;
}

export interface TaskTemplateRecord extends Master {
  readonly subject?: string | null;
  readonly group?: IdLabel | null;
  readonly category?: IdLabel | null;
  /** Texts that may hold a web address. */
  readonly resources?: readonly string[] | null;
  readonly order?: number | null;
  /** With the id 3 nobody is assigned the task without a mentor. */
  readonly complexity?: Named | null;
  /** With the id 1 nobody is assigned the task without an assessor. */
  readonly assessment_type?: Named | null;
}

export type MasterRecord = CategoryRecord | GroupRecord | TaskTemplateRecord;

/** The text that stands for a master. */
export const nameOf = (master: MasterRecord): string =>
  String(('subject' in master ? master.subject : 'name' in master ? master.name : '') ?? '');
