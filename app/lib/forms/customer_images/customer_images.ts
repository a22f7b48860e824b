import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { TakenPicture } from '../../../context/events/arguments';
import type { ComingPicture } from '../../../platform/camera';
import { CustomerImageUpload } from '../../jobs/customer_image_upload';
import { Uploader } from '../../jobs/uploader';
import type { CompositeModel, FormAccepted } from '../../state_machine/plugins/composite_type';
import type { FormOfField } from '../../state_machine/plugins/field_type';

export interface CustomerImagesState {
  /** In the order in which they were taken. */
  readonly imageSources: readonly TakenPicture[];
  readonly valid: true;
}

/** Pictures are too large to outlast a restart. As files they have the user told so. */
class Picture extends Blob {
  readonly #source: string;

  constructor(source: string) {
    super([source]);
    this.#source = source;
  }

  get source(): string {
    return this.#source;
  }
}

const LOST =
  'This is saved, but its pictures are not, since the server did not say where they belong. Add them again later.';

/** Pictures taken for a form. They go to the server one by one, once it has accepted the form itself. */
export class CustomerImages implements CompositeModel {
  private state: CustomerImagesState = { imageSources: [], valid: true };

  constructor(private readonly form: Pick<FormOfField, 'owner'> = {}) {}

  getState(): CustomerImagesState {
    return this.state;
  }

  addCustomerImage(picture: TakenPicture): void {
    this.keep([...this.state.imageSources, picture]);
  }

  /** Puts a picture that was on its way into its place. One that didn't come is gone. */
  settle(coming: ComingPicture, source?: string): void {
    this.keep(this.state.imageSources.flatMap((other) => (other === coming ? (source ?? []) : other)));
  }

  removeCustomerImage(index: number): void {
    this.keep(this.state.imageSources.filter((_, place) => place !== index));
  }

  resetCustomerImage(): void {
    this.keep([]);
  }

  get coming(): readonly ComingPicture[] {
    return this.state.imageSources.filter((picture) => typeof picture !== 'string');
  }

  getDraft(): readonly Picture[] {
    return this.sources.map((source) => new Picture(source));
  }

  putDraft(draft: unknown): void {
    const pictures = Array.isArray(draft) ? draft : [];
    this.keep(pictures.filter((picture) => picture instanceof Picture).map(({ source }) => source));
  }

  formAccepted({ custId, attachmentId, attachmentPurpose }: FormAccepted): void {
    const { sources } = this;
    const attachment = attachmentId && attachmentPurpose && { id: attachmentId, purpose: attachmentPurpose };
    if (sources.length > 0 && !custId && !attachment) {
      (this.form.owner?.bus ?? BUS).trigger(events.ui.alert, LOST, 'Info');
      return;
    }
    sources.forEach((source, place) => {
      const image = source.slice(source.indexOf(',') + 1);
      const picture = { image, fileName: `image${place}.jpg`, lead_code: custId ?? undefined };
      Uploader.addJob(new CustomerImageUpload({ ...picture, ...(attachment || {}) }));
    });
  }

  private get sources(): readonly string[] {
    return this.state.imageSources.filter((picture) => typeof picture === 'string');
  }

  private keep(imageSources: readonly TakenPicture[]): void {
    this.state = { imageSources, valid: true };
  }
}
