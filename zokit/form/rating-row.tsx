import { Rating } from '../basic/rating';
import { FormItem } from './form';

interface Props {
  label: string;
  /** Full stars; none when missing. */
  score?: number;
  /** Without it the score is only to read. */
  onScore?: (score: number) => void;
}

/** Form row with a score in stars. */
export const RatingRow = ({ label, score, onScore }: Props) => (
  <FormItem
    labelName={label}
    itemStyle={{ alignItems: 'center', paddingVertical: 0 }}
    placeholder={<Rating rating={score} disabled={!onScore} selectedStar={onScore} starSize={22} style={{ alignSelf: 'center' }} />}
  />
);
