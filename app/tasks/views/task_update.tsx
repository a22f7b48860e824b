import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const TaskUpdate = (_props: TaskScreenProps) => <TitleBar title="Task Update" showBackButton />;
