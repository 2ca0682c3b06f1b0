import './regions-first';

import type { Id } from '../../../api/client';
import type { Region } from '../../../api/customers/records';
import { FormSelect } from '../form';
import { AreaPicker } from './area-picker';
import { FindArea } from './find-area';
import { useRegions } from './use-regions';

const codesOf = ({ provinceId, cityId, areaId }: Region): string[] =>
  provinceId ? (cityId ? [provinceId, cityId, areaId ?? ''] : [provinceId]).map(String) : [];

interface Props {
  /** The record that the region is part of. */
  region: Region;
  /** Gets the codes from the left; `regionOf` makes a part of the record of them. */
  onChange: (codes: Id[]) => void;
}

/** Form row for the region of an address. */
export const AreaRow = ({ region, onChange }: Props) => {
  useRegions();
  return (
    <AreaPicker title="选择地址" value={codesOf(region)} onChange={onChange}>
      <FormSelect
        label="所在地区"
        selected={{ value: region.provinceId ? FindArea.addressInfo(region.provinceId, region.cityId, region.areaId) || '已选择' : '' }}
        placeholder="请选择所在地区"
      />
    </AreaPicker>
  );
};
