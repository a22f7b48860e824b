import type { PageProps } from '../../page_function';

/** What each screen of the task manager gets. */
export type TaskScreenProps = PageProps<'tasks' | 'taskMaster'>;
