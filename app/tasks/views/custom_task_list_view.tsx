import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const CustomTaskListView = (_props: TaskScreenProps) => <TitleBar title="List" showBackButton />;
