import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useNextLogin } from '../../core/page';
import { Late } from './late';
import { LoadFailed } from './load-failed';
import { Loading } from './loading';

interface Props<T> {
  /** Undefined until it has come, null when it could not be had. */
  value: T | null | undefined;
  onRetry: () => unknown;
  /** What it takes, more or less: kept free until then. */
  height: number;
  children: (value: T) => ReactNode;
}

/** A part of a page that comes by itself, and that the rest does without. */
export function LatePart<T>({ value, onRetry, height, children }: Props<T>): ReactNode {
  useNextLogin(() => value === null && onRetry());
  if (value !== undefined && value !== null) return children(value);
  return (
    // The wheel may be higher than what it stands for.
    <View style={[{ justifyContent: 'center' }, value === null ? { minHeight: height } : { height }]}>
      {value === null ? (
        <LoadFailed isLine onRetry={onRetry} />
      ) : (
        <Late>
          <Loading />
        </Late>
      )}
    </View>
  );
}
