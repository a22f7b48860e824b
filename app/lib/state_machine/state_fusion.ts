import { castDraft } from 'immer';
import type { FeatureModel } from '../../context/feature_model';
import type { Constructor } from '../../mixins/deferrable';
import type { FormOwner } from './form_options';
import type { FormState } from './types';

/** The part of a feature's state that holds its forms, each under its name. */
export interface WithForms {
  digest: Digest;
}

export interface Digest {
  actionable?: FormState;
  [form: string]: FormState | Digest | undefined;
}

type OwnsForms = Required<Pick<FormOwner, 'withSubState'>>;

/** Lets a feature model own forms: each form's newest state stands under `digest` in the model's state. */
export function StateFusion<Base extends Constructor<FeatureModel<WithForms>>>(
  base: Base,
): Base & Constructor<OwnsForms> {
  abstract class FormOwningModel extends base {
    withSubState(form: FormState, offset: string, preOffset?: string): void {
      this.update(({ digest }) => {
        if (preOffset) digest[preOffset] = { ...digest[preOffset], [offset]: castDraft(form) };
        else digest[offset] = castDraft(form);
      });
    }
  }
  return FormOwningModel;
}
