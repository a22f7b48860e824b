import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const UserAssignedList = (_props: TaskScreenProps) => <TitleBar title="Assign List" showBackButton />;
