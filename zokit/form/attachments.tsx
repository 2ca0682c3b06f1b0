import { useRef, useState } from 'react';
import { View } from 'react-native';

import { PictureRow } from '../media/picture-row';
import { ZoUpload } from './upload';

interface Props {
  /** Their addresses. */
  pictures: readonly string[];
  /** 10 unless given. */
  most?: number;
  onAdd: (address: string) => void;
  onRemove: (place: number) => void;
  /** Whether pictures are on their way: the form can't be sent meanwhile. */
  onBusy: (isBusy: boolean) => void;
}

/** The pictures that go with a form, to look at, take away and add. Several can be on their way at once. */
export const Attachments = ({ pictures, most = 10, onAdd, onRemove, onBusy }: Props) => {
  const running = useRef(0);
  const [uploads, setUploads] = useState(0);
  const count = (by: 1 | -1) => {
    running.current += by;
    setUploads(running.current);
    onBusy(running.current > 0);
  };
  return (
    <PictureRow pictures={pictures} size={82} onRemove={onRemove}>
      {pictures.length < most ? (
        // Stays to show that the last ones are on their way.
        <View style={{ pointerEvents: pictures.length + uploads < most ? 'auto' : 'none' }}>
          <ZoUpload
            beforeUpload={() => count(1)}
            onFail={() => count(-1)}
            onChange={(address) => {
              onAdd(address);
              count(-1);
            }}
          />
        </View>
      ) : null}
    </PictureRow>
  );
};
