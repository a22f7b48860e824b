import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskScreenProps } from './screen';

export const PipelineView = (_props: TaskScreenProps) => (
  <TitleBar title="Learning Pipeline" showBackButton />
);
