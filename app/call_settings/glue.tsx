import type { ComponentChild } from 'preact';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import type { SettingsState } from './models/settings';
import { SettingsScreen } from './views/settings_screen';

export const SettingsView = (
  components: ComponentChild[],
  props: SidebarSource & { settings: SettingsState },
): ComponentChild[] => [
  ...withSidebar(components, props, { title: 'Settings' }),
  <SettingsScreen key="settings" settings={props.settings} />,
];
