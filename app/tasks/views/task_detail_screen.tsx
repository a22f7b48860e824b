import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const TaskDetailScreen = (_props: TaskScreenProps) => <TitleBar title="Task" showBackButton />;
