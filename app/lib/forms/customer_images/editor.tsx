import { Camera } from 'lucide-preact';
import { useEffect, useRef } from 'preact/hooks';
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
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const take = async () => {
    const picture = await takePicture(QUALITY);
    // By now the user may be in another form.
    if (!isShown.current) return;
    if (!picture.ok) window.alert(`Failed because: ${picture.reason}`);
    else if (addCustomerImage) BUS.trigger(addCustomerImage, picture.value);
  };
  return (
    <PicturePanel heading={element.object.label || 'Customer Images'}>
      {element.element.imageSources.map((source, index) => (
        <Image
          key={index}
          src={source}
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
