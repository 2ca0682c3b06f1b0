import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';

import { Notice, goBack } from './notice';

/** Stands for every page that isn't built yet, tabs included, which have nothing to go back to. */
export const NotBuilt = memo(() => {
  const hasBack = useNavigation().canGoBack();
  return (
    <Notice
      icon="construct-outline"
      title="页面建设中"
      text="这个页面还没有开放，请先看看别的"
      actions={hasBack ? [goBack] : []}
    />
  );
});
NotBuilt.displayName = 'NotBuilt';
