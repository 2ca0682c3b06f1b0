import { shopNow } from '../../core/shop-time';

import { formatDay } from '../../core/util';
import { FormSelect } from './form';
import { DateTimePicker } from './picker';

/** Where the wheels stand for who has chosen none yet; today would be decades away from every answer. */
const SOME_BIRTHDAY = '1990-01-01';

interface Props {
  /** YYYY-MM-DD */
  value?: string;
  onChange: (birthDay: string) => void;
}

/** Form row for a birthday, which customers may keep to themselves. */
export const BirthdayRow = ({ value, onChange }: Props) => (
  <DateTimePicker
    title="生日"
    value={value || SOME_BIRTHDAY}
    minDate="1900-01-01"
    maxDate={new Date(shopNow())}
    onChange={(date) => onChange(formatDay(date))}
  >
    <FormSelect label="生日" selected={{ value }} placeholder="暂时保密" />
  </DateTimePicker>
);
