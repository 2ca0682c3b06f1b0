import type { ReactNode } from 'react';
import { View } from 'react-native';

import { grouponCenterController } from '../../api/groupon/operations';
import type { GrouponCenterQuery, GrouponCenterVO } from '../../api/groupon/records';
import { theme } from '../../core/layout';
import { GrouponListItem, type GrouponListItemProps } from '../biz/groupon-search';
import { ZoListView } from '../list/list-view';
import { ZOEmpty } from '../page/empty';

type Texts = Omit<GrouponListItemProps, 'goodInfo'>;

interface Props {
  params: Omit<GrouponCenterQuery, 'pageNum' | 'pageSize'>;
  /** Of each row. */
  texts?: Texts;
  emptyText?: string;
  renderHeader?: () => ReactNode;
  renderPinned?: () => ReactNode;
}

const renderRow = (goods: GrouponCenterVO, texts: Texts) => (
  <View style={{ paddingTop: theme.space.md }}>
    <GrouponListItem goodInfo={goods} {...texts} />
  </View>
);

/** Goods that are sold to groups. */
export const GroupGoodsList = ({ texts, emptyText = '暂时没有拼团活动~', ...list }: Props) => (
  <ZoListView<GrouponCenterVO, unknown, Texts>
    {...list}
    url={grouponCenterController.list.path}
    keyProps="goodsId"
    extraData={texts}
    renderRow={renderRow}
    renderEmpty={() => <ZOEmpty emptyImg="people-outline" desc={emptyText} />}
  />
);
