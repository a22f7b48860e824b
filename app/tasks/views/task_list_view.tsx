import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const TaskListView = (_props: TaskScreenProps) => <TitleBar title="Tasks" showBackButton />;
