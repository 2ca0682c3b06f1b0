import { memo } from 'react';

import { Notice, useWayBack } from './notice';

/** Stands for every page that isn't built yet. */
export const NotBuilt = memo(() => (
  <Notice icon="construct-outline" title="页面建设中" text="这个页面还没有开放，请先看看别的" actions={useWayBack()} />
));
NotBuilt.displayName = 'NotBuilt';
