import { globals } from '../../core/globals';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { AreaRow } from '../../zokit/form/area/area-row';
import { useFieldFlow } from '../../zokit/form/field-flow';
import { FormSwitch, RowField } from '../../zokit/form/form';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { AddressEditStore } from './store';

const AddressForm = Relax(
  ({ relaxProps: { address, onChange, getArea, saveAddress } }) => {
    const { run } = useAction(saveAddress);
    const flow = useFieldFlow(run);
    return (
      <FormScroll footer={<BottomBar buttons={[{ text: '保存', onClick: run }]} />}>
        <Card>
          <RowField
            {...flow(0)}
            label="收货人"
            placeholder="请输入收货人姓名"
            autoFocus={globals.keyBoardShow}
            maxLength={15}
            autoComplete="name"
            textContentType="name"
            defaultValue={address.consigneeName}
            onChange={(consigneeName) => onChange({ consigneeName })}
          />
          <RowField
            {...flow(1)}
            label="手机号码"
            placeholder="请输入手机号码"
            type="mobile"
            defaultValue={address.consigneeNumber}
            onChange={(consigneeNumber) => onChange({ consigneeNumber })}
          />
          <AreaRow region={address} onChange={getArea} />
          <RowField
            {...flow(2, true)}
            label="详细地址"
            placeholder="请填写详细地址"
            maxLength={60}
            autoComplete="street-address"
            textContentType="fullStreetAddress"
            defaultValue={address.deliveryAddress}
            onChange={(deliveryAddress) => onChange({ deliveryAddress })}
          />
          <FormSwitch
            label="设为默认"
            value={Number(address.isDefaltAddress) === 1}
            onChange={(isOn) => onChange({ isDefaltAddress: isOn ? 1 : 0 })}
          />
        </Card>
      </FormScroll>
    );
  },
  relaxed<AddressEditStore>()({ address: 'address', onChange: noop, getArea: noop, saveAddress: noop }),
);

/** A new receiving address, or one that is being changed. */
export default StoreProvider(AddressEditStore)(({ store }: { store: AddressEditStore }) => {
  const { addressId } = useParams<'UserAddressEdit'>();
  const opening = useInit(() => store.init(addressId));
  return (
    <Page title={addressId ? '编辑收货地址' : '新增收货地址'} opening={opening}>
      <AddressForm />
    </Page>
  );
});
