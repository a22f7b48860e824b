import type { TaskScreenProps } from './screen';

export const TaskDashboardView = (_props: TaskScreenProps) => <main class="page" />;
