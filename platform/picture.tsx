import { Image, StyleSheet, type ImageResizeMode } from 'react-native';

export interface PictureProps {
  uri: string;
  fit: ImageResizeMode;
  /** What a screen reader says; a picture without it is decoration. */
  alt?: string;
  /** Comes before all other pictures: the one that a page is first seen by. */
  isFirst?: boolean;
  onLoad?: () => void;
  onError?: () => void;
}

/** A picture that fills the box around it. */
export const Picture = ({ uri, fit, alt, isFirst, onLoad, onError }: PictureProps) => (
  <Image
    source={{ uri }}
    resizeMode={fit}
    accessible={!!alt}
    accessibilityLabel={alt}
    fadeDuration={isFirst ? 0 : undefined}
    onLoad={onLoad}
    onError={onError}
    style={StyleSheet.absoluteFill}
  />
);
