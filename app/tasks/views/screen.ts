import type { PageProps } from '../../pages';

/** What each screen of the task manager gets. */
export type TaskScreenProps = PageProps<'tasks' | 'taskMaster'>;
