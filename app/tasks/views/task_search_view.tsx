import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const TaskSearchView = (_props: TaskScreenProps) => <TitleBar title="Search" showBackButton />;
