/*
 * Puts the picture form after whatever `withSidebar` makes of the components already on the page,
 * under its own title.
 */
import type { ComponentChild } from 'preact';
import { type SidebarSource, withSidebar } from '../lib/sidebar/with_sidebar';
import { ProfilePic } from './profile_pic';

export const ProfilePicUpload = (components: ComponentChild[], props: SidebarSource): ComponentChild[] => [
  ...withSidebar(components, props, { title: 'Profile Upload' }),
  <ProfilePic key="profile_pic" />,
];
