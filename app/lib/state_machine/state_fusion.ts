import { castDraft } from 'immer';
import type { FeatureModel } from '../../context/feature_model';
import type { Constructor } from '../../mixins/deferrable';
import type { FormState } from './types';

/** The state of a feature that holds nothing but forms, each under its name. Others keep more in their digest. */
export interface WithForms<Subject = unknown> {
  digest: Digest<Subject>;
}

interface Digest<Subject = unknown> {
  actionable?: FormState<Subject>;
  [form: string]: FormState | Digest | undefined;
}

interface OwnsForms {
  withSubState(form: FormState, offset: string, preOffset?: string): void;
}

/** Lets a feature model own forms: each form's newest state stands under `digest` in the model's state. */
export function StateFusion<Base extends Constructor<FeatureModel<{ digest: object }>>>(
  base: Base,
): Base & Constructor<OwnsForms> {
  abstract class FormOwningModel extends base {
    withSubState(form: FormState, offset: string, preOffset?: string): void {
      this.update((state) => {
        const forms = state.digest as Digest;
        if (preOffset) forms[preOffset] = { ...forms[preOffset], [offset]: castDraft(form) };
        else forms[offset] = castDraft(form);
      });
    }
  }
  return FormOwningModel;
}
