import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const TaskDashboardFilterView = (_props: TaskScreenProps) => (
  <TitleBar title="Dashboard details" showBackButton />
);
