import { View } from 'react-native';

import { grouponBaseController } from '../../api/groupon/operations';
import type { GrouponInstanceWithCustomerInfoVO } from '../../api/groupon/records';
import { screenHeight } from '../../core/layout';
import { ZoListView } from '../list/list-view';
import { Notice } from '../page/notice';
import { GroupDialog } from './dialog';
import { GroupRow, type GroupRowProps } from './group-row';

type Extra = Omit<GroupRowProps, 'group'>;

interface Props extends Extra {
  visible: boolean;
  grouponActivityId?: string;
  onClose: () => void;
}

const renderRow = (group: GrouponInstanceWithCustomerInfoVO, row: Extra) => <GroupRow group={group} {...row} />;

const HEIGHT = Math.min(360, screenHeight * 0.6);

/** All groups of an activity that can be joined. */
export const WaitingGroups = ({ visible, grouponActivityId, onClose, ...row }: Props) => (
  <GroupDialog visible={visible} title="正在拼的团" onClose={onClose}>
    <View style={{ height: HEIGHT }}>
      <ZoListView<GrouponInstanceWithCustomerInfoVO, unknown, Extra>
        url={grouponBaseController.page.path}
        params={{ grouponActivityId }}
        dataPropsName="context.grouponInstanceVOS.content"
        keyProps="grouponNo"
        extraData={row}
        renderRow={renderRow}
        renderEmpty={() => <Notice icon="people-outline" text="暂时没有可以参加的团" />}
      />
    </View>
  </GroupDialog>
);
