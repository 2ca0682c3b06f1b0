import { gender, type Gender } from '../../api/customers/records';
import { genderText } from '../../api/customers/rules';
import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { Avatar } from '../../zokit/biz/avatar';
import { AreaRow } from '../../zokit/form/area/area-row';
import { BirthdayRow } from '../../zokit/form/birthday-row';
import { useFieldFlow } from '../../zokit/form/field-flow';
import { FormItem, FormSelect, RowField } from '../../zokit/form/form';
import { Picker } from '../../zokit/form/picker';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { UserInfoStore } from './store';

const genders = [gender.female, gender.male, gender.secret].map((value: Gender) => ({ value, label: genderText(value) }));

const UserInfoForm = Relax(
  ({ relaxProps: { userInfo, setUserInfo, setArea, updateUserInfo } }) => {
    const { run } = useAction(updateUserInfo);
    const flow = useFieldFlow(run);
    const isSecret = (userInfo.gender ?? gender.secret) === gender.secret;
    return (
      <FormScroll footer={<BottomBar buttons={[{ text: '保存', onClick: run }]} />}>
        <Card>
          <FormItem labelName="头像" placeholder={<Avatar src={userInfo.headImg} size={48} />} itemStyle={{ alignItems: 'center', paddingRight: 2 * theme.space.lg }} />
          <RowField
            {...flow(0)}
            label="昵称"
            placeholder="请输入名称"
            autoFocus={globals.keyBoardShow}
            maxLength={15}
            defaultValue={userInfo.customerName}
            onChange={(customerName) => setUserInfo({ customerName })}
          />
          <Picker data={genders} value={userInfo.gender ?? gender.secret} title="性别" onChange={([code]) => setUserInfo({ gender: code })}>
            <FormSelect label="性别" selected={{ value: isSecret ? '' : genderText(userInfo.gender) }} placeholder={genderText(gender.secret)} />
          </Picker>
          <BirthdayRow value={userInfo.birthDay} onChange={(birthDay) => setUserInfo({ birthDay })} />
          <AreaRow region={userInfo} onChange={setArea} />
          <RowField
            {...flow(1)}
            label="详细地址"
            placeholder="请输入详细地址"
            maxLength={60}
            autoComplete="street-address"
            textContentType="fullStreetAddress"
            defaultValue={userInfo.customerAddress}
            onChange={(customerAddress) => setUserInfo({ customerAddress })}
          />
          <RowField
            {...flow(2)}
            label="联系人"
            placeholder="请输入联系人姓名"
            maxLength={15}
            autoComplete="name"
            textContentType="name"
            defaultValue={userInfo.contactName}
            onChange={(contactName) => setUserInfo({ contactName })}
          />
          <RowField
            {...flow(3, true)}
            label="联系人电话"
            placeholder="请输入联系方式"
            type="mobile"
            defaultValue={userInfo.contactPhone}
            onChange={(contactPhone) => setUserInfo({ contactPhone })}
          />
        </Card>
      </FormScroll>
    );
  },
  relaxed<UserInfoStore>()({ userInfo: 'userInfo', setUserInfo: noop, setArea: noop, updateUserInfo: noop }),
);

/** What the customer tells about himself. */
export default StoreProvider(UserInfoStore)(({ store }: { store: UserInfoStore }) => {
  const opening = useInit(() => store.init());
  return (
    <Page title="基础信息" opening={opening}>
      <UserInfoForm />
    </Page>
  );
});
