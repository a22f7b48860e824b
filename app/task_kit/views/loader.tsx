import { Loader as Waiting } from '../../lib/views/loader';
import './task_kit.css';

/** Keeps taps from everything under the bar while a record, a form or a list is on its way. */
export const Loader = ({ loaderHidden = false }: { loaderHidden?: boolean }) =>
  loaderHidden ? null : <Waiting class="saving whole-screen" />;
