import type { ComponentChild } from 'preact';
import { FeatureModel } from '../context/feature_model';
import { type SidebarSource, withSidebar } from './sidebar/with_sidebar';

/** Holds the place of a feature's model until the feature is built. */
export class UnbuiltFeature extends FeatureModel<Record<string, never>> {
  protected state = {};
}

interface Props extends SidebarSource {
  authInfo: SidebarSource['authInfo'] & { readonly loggedIn: boolean };
}

/** Holds the place of a page until its feature is built. */
export const NotBuiltYet = (components: ComponentChild[], props: Props): ComponentChild[] => {
  const { loggedIn } = props.authInfo;
  return [
    ...(loggedIn ? withSidebar(components, props, { title: 'Tallis' }) : components),
    <main key="not-built" class="page">
      <p class="blank">
        This page is not part of this version yet.
        {!loggedIn && (
          <a class="button" href="#/login">
            Back to log-in
          </a>
        )}
      </p>
    </main>,
  ];
};
