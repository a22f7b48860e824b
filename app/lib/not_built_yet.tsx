import type { ComponentChild } from 'preact';
import { FeatureModel } from '../context/feature_model';

/** Holds the place of a feature's model until the feature is built. */
export class UnbuiltFeature extends FeatureModel<Record<string, never>> {
  protected state = {};
}

/** Holds the place of a page until its feature is built. */
export const NotBuiltYet = (components: ComponentChild[]): ComponentChild[] => [
  ...components,
  <main key="not-built" class="page">
    <p class="blank">This page is not part of this version yet.</p>
  </main>,
];
