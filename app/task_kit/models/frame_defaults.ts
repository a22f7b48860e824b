import {
  appID,
  CONNECT_URL,
  dateFormat,
  dateOnly,
  searchDebounceInterval,
  taskManagerUrl,
  timeOnly,
} from '../../lib/app_defaults';

/**
 * What a page of another server is told of the app's defaults, so that it looks and behaves alike. Each is named here,
 * lest a secret that becomes a default goes out with them.
 */
export const frameDefaults = () => ({
  appID,
  dateFormat,
  dateOnly,
  timeOnly,
  searchDebounceInterval,
  CONNECT_URL,
  TASK_MANAGER_URL: taskManagerUrl(),
});
