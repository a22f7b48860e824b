/*
 * Shows the taken pictures as tiles, each with a way to remove it, and a button that takes
 * another. The list comes in through the element's state, and changes leave as events on BUS under
 * the names found in eventRoot.
 */
import { Camera } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { takePicture } from '../../../platform/camera';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { PicturePanel } from '../../state_machine/views/picture_panel';
import { Image } from '../../views/image';
import type { CustomerImagesState } from './customer_images';

/** Of 100. Pictures travel over weak networks. */
const QUALITY = 10;

export function CustomerImagesEditor({ element, eventRoot }: CompositeField<CustomerImagesState>) {
  const { addCustomerImage, removeCustomerImage } = eventRoot;
  const take = () =>
    takePicture(QUALITY, async (coming) => {
      // The promise itself is sent before it is awaited, so the list has a place for the picture
      // while it is on its way. Until it arrives, its tile has a label but no source.
      if (addCustomerImage) BUS.trigger(addCustomerImage, coming);
      const picture = await coming;
      if (!picture.ok) window.alert(`Failed because: ${picture.reason}`);
    });
  return (
    <PicturePanel heading={element.object.label || 'Customer Images'}>
      {element.element.imageSources.map((picture, index) => (
        <Image
          key={index}
          src={typeof picture === 'string' ? picture : undefined}
          label={`picture ${index + 1}`}
          removeImage={() => removeCustomerImage && BUS.trigger(removeCustomerImage, index)}
        />
      ))}
      <button type="button" class="tile tile-add" aria-label="Add picture" onClick={take}>
        <Camera />
      </button>
    </PicturePanel>
  );
}
