import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from '../../tasks/views/screen';

export const Master = (_props: TaskScreenProps) => <TitleBar title="Masters" showBackButton />;
