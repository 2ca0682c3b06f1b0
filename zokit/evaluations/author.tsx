/*
 * Draws the author line of an evaluation: a face, a name, perhaps a company badge, and below them
 * whatever the caller passes in. Name and picture come from `evaluationAuthor` instead of the
 * record's own fields, so that the author's wish about being known is settled in one place. The
 * badge depends on both the shop's setting and the labels of the customer.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { GoodsEvaluateVO } from '../../api/evaluations/records';
import { evaluationAuthor } from '../../api/evaluations/rules';
import { pictureUrls } from '../../api/json-text';
import { Const } from '../../core/const';
import { theme } from '../../core/layout';
import type { IepSetting } from '../../core/vas';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';

interface Props {
  evaluation: GoodsEvaluateVO;
  /** Names the companies among the authors, where the shop has them. */
  iepInfo: IepSetting | null;
  /** Below the name, as stars. */
  children?: ReactNode;
}

const FACE = 28;

/** Who has written an evaluation, as far as he wants to be known. */
export const EvaluationAuthor = ({ evaluation, iepInfo, children }: Props) => {
  const { name, picture } = evaluationAuthor(evaluation);
  // Without `iepInfo` nobody counts as a company, whatever labels he carries; a missing label list
  // counts as none.
  const isCompany = !!iepInfo && !!evaluation.customerLabelList?.includes(Const.customerLabel.IEPCustomer);
  // The setting's logo is read as a list of pictures, of which the first serves. An empty list
  // leaves `badge` undefined, and then the company's name is left out too.
  const badge = isCompany ? pictureUrls(iepInfo.enterpriseCustomerLogo)[0] : undefined;
  return (
    <View style={styles.author}>
      {picture ? (
        <ZOImage src={picture} width={FACE} height={FACE} resizeMode="cover" style={styles.face} />
      ) : (
        <View style={[styles.face, styles.noFace]}>
          <Icon name="person" size={16} color={theme.color.textDisabled} />
        </View>
      )}
      <View style={styles.texts}>
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {badge ? (
            <>
              <ZOImage src={badge} width={16} height={16} />
              <Text numberOfLines={1} style={styles.company}>
                {iepInfo?.enterpriseCustomerName}
              </Text>
            </>
          ) : null}
        </View>
        {children}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  author: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  face: { width: FACE, height: FACE, borderRadius: FACE / 2 },
  noFace: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.color.fill },
  texts: { flex: 1, gap: theme.space.xs },
  names: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  name: { flexShrink: 1, fontSize: theme.font.sm, color: theme.color.textSecond },
  company: { fontSize: theme.font.xs, color: theme.color.main },
});
