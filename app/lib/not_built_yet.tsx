import type { ComponentChild } from 'preact';
import { FeatureModel } from '../context/feature_model';
import { type SidebarSource, withSidebar } from './sidebar/with_sidebar';

/** Holds the place of a feature's model until the feature is built. */
export class UnbuiltFeature extends FeatureModel<Record<string, never>> {
  protected state = {};
}

/** Holds the place of a page until its feature is built. */
export const NotBuiltYet = (components: ComponentChild[], props: SidebarSource): ComponentChild[] => [
  ...withSidebar(components, props, { title: 'Tallis' }),
  <main key="not-built" class="page">
    <p class="blank">This page is not part of this version yet.</p>
  </main>,
];
