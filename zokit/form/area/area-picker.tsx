import { useEffect, useState } from 'react';

import { Picker, type PickerProps } from '../picker';
import { areaFilterTree, areaTree } from './find-area';
import { loadRegions, regions } from './regions';

interface Props extends Omit<PickerProps, 'data'> {
  /** Offers "全部" above the cities and districts. */
  filterFlag?: boolean;
}

const columnNames = ['省份', '城市', '区县'];

/** Province, city and district in one sheet, opened by the row inside it. */
export function AreaPicker({ filterFlag = false, title = '选择地区', ...rest }: Props) {
  const [ready, setReady] = useState(() => !!regions());
  useEffect(() => {
    if (ready) return;
    let here = true;
    loadRegions().then(
      () => here && setReady(true),
      // Left out of reach; the next picker that appears asks again.
      () => undefined,
    );
    return () => {
      here = false;
    };
  }, [ready]);
  return <Picker data={(filterFlag ? areaFilterTree() : areaTree()) ?? []} columnNames={columnNames} title={title} {...rest} />;
}
