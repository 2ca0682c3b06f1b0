import { LoadFailed } from '../../page/load-failed';
import { Loading } from '../../page/loading';
import { Picker, type PickerProps } from '../picker';
import { areaFilterTree, areaTree } from './find-area';
import { useRegions } from './use-regions';

interface Props extends Omit<PickerProps, 'data'> {
  /** Offers "全部" above the cities and districts. */
  filterFlag?: boolean;
}

const columnNames = ['省份', '城市', '区县'];

/** Province, city and district in one sheet, opened by the row inside it. */
export function AreaPicker({ filterFlag = false, title = '选择地区', ...rest }: Props) {
  const { phase, retry } = useRegions();
  const standIn = { loading: <Loading />, failed: <LoadFailed isLine onRetry={retry} />, ready: undefined }[phase];
  return (
    <Picker data={(filterFlag ? areaFilterTree() : areaTree()) ?? []} standIn={standIn} columnNames={columnNames} title={title} {...rest} />
  );
}
