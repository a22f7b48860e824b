import { useState } from 'preact/hooks';
import Cropper, { type Area } from 'react-easy-crop';
import { CROP_SIZE } from './cropped_picture';

interface Props {
  picture: string;
  /** Hears of the part of the picture that lies under the crop window, in its own pixels. */
  onCrop: (area: Area) => void;
  /** Hears that there is no picture in the file. */
  onRefuse: () => void;
}

/** The arrow keys move the picture, too. */
const WINDOW = { role: 'group', 'aria-label': 'Part of the picture' } as const;

/** The picture under a square window, below which the user moves it. */
export function PictureCrop({ picture, onCrop, onRefuse }: Props) {
  const [crop, setCrop] = useState({ x: 0, y: 0 });
  const [zoom, setZoom] = useState(1);
  return (
    <Cropper
      image={picture}
      crop={crop}
      zoom={zoom}
      aspect={1}
      cropSize={{ width: CROP_SIZE, height: CROP_SIZE }}
      objectFit="cover"
      showGrid={false}
      cropperProps={WINDOW}
      mediaProps={{ onError: onRefuse }}
      onCropChange={setCrop}
      onZoomChange={setZoom}
      onCropComplete={(_, area) => onCrop(area)}
    />
  );
}
