import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { CustomerImageUpload } from '../../jobs/customer_image_upload';
import { Uploader } from '../../jobs/uploader';
import type { FormOwner } from '../../state_machine/form_options';
import type { CompositeModel, FormAccepted } from '../../state_machine/plugins/composite_type';

export interface CustomerImagesState {
  /** JPEG pictures as data addresses, in the order in which they were taken. */
  readonly imageSources: readonly string[];
  readonly valid: true;
}

const LOST =
  'This is saved, but its pictures are not, since the server did not say where they belong. Add them again later.';

/** Pictures taken for a form. They go to the server one by one, once it has accepted the form itself. */
export class CustomerImages implements CompositeModel {
  private state: CustomerImagesState = { imageSources: [], valid: true };

  constructor(private readonly owner?: FormOwner) {}

  getState(): CustomerImagesState {
    return this.state;
  }

  addCustomerImage(source: string): void {
    this.keep([...this.state.imageSources, source]);
  }

  removeCustomerImage(index: number): void {
    this.keep(this.state.imageSources.filter((_, place) => place !== index));
  }

  resetCustomerImage(): void {
    this.keep([]);
  }

  /** Pictures don't outlast a restart. As files they have the user told so. */
  getDraft(): Blob[] {
    return this.state.imageSources.map((source) => new Blob([source]));
  }

  formAccepted({ custId, attachmentId, attachmentPurpose }: FormAccepted): void {
    const { imageSources } = this.state;
    const attachment = attachmentId && attachmentPurpose && { id: attachmentId, purpose: attachmentPurpose };
    if (imageSources.length > 0 && !custId && !attachment) {
      (this.owner?.bus ?? BUS).trigger(events.ui.alert, LOST, 'Info');
      return;
    }
    imageSources.forEach((source, place) => {
      const image = source.slice(source.indexOf(',') + 1);
      const picture = { image, fileName: `image${place}.jpg`, lead_code: custId ?? undefined };
      Uploader.addJob(new CustomerImageUpload({ ...picture, ...(attachment || {}) }));
    });
  }

  private keep(imageSources: readonly string[]): void {
    this.state = { imageSources, valid: true };
  }
}
