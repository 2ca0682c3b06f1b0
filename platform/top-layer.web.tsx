import { Modal } from 'react-native';

import type { TopLayerProps } from './top-layer';

export const TopLayer = ({ label, onBack, children }: TopLayerProps) => (
  <Modal transparent visible animationType="none" aria-label={label} onRequestClose={onBack}>
    {children}
  </Modal>
);
