import { FeatureModel } from '../../context/feature_model';

/** What the task manager's models are made from. */
export abstract class BaseModel<State extends object> extends FeatureModel<State> {
  /** Names the model's change channel, and the place of its lists among the routes. */
  readonly identifier: string = '';
}
