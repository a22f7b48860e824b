import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const NewTaskView = (_props: TaskScreenProps) => <TitleBar title="Create Task" showBackButton />;
