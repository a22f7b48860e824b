import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const ReplyTo = (_props: TaskScreenProps) => <TitleBar title="Reply" showBackButton />;
