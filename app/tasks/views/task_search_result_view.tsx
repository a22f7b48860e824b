import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const TaskSearchResultView = (_props: TaskScreenProps) => (
  <TitleBar title="Search results" showBackButton />
);
