/*
 * Draws the fields in which the buyer says who asks and for which project, fitted to the business
 * line. Values come from the store's address, which holds the form and not a delivery address.
 * Every input reports a patch with just its own field through onChange, so the store has to merge
 * it into the rest.
 */
import { StyleSheet } from 'react-native';

import { supplierType as lines } from '../../../api/orders/codes';
import { globals } from '../../../core/globals';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Card, CardHead } from '../../../zokit/basic/card';
import { BuyerRemark } from '../../../zokit/checkout/buyer-remark';
import { useFieldFlow } from '../../../zokit/form/field-flow';
import { FormInput, FormItem, type FormInputProps } from '../../../zokit/form/form';
import { NumInput } from '../../../zokit/form/num-input';
import { TextArea } from '../../../zokit/form/text-area';
import type { DemandSheetEditStore } from '../store';

/**
 * The props are spread last so that a caller can override the defaults. The phone field relies on
 * this: its maxLength of undefined takes the place of the 40.
 */
const Field = (props: FormInputProps) => <FormInput autoFocus={globals.keyBoardShow} maxLength={40} textAlignRight={styles.right} {...props} />;

/** Who asks, and for which building project. */
export const ProjectFields = Relax(
  ({ relaxProps: { supplierType, address, onChange } }) => {
    // Testing swaps the label of the first field, gives the remark a headed text area and adds the
    // number of paper reports, from 1 to 8.
    const isTesting = supplierType === lines.testing;
    const { orderBuyer, contactName, contactPhone, projectName, remark, reportNum } = address;
    // Hands each field its place in the order of entry; the second argument is true for the last
    // one. A lease has no project name, so there the phone at place 2 is the last, otherwise the
    // project name at place 3.
    const flow = useFieldFlow();
    // Shared by both remark inputs. They are driven by value, while the single-line fields get
    // defaultValue, which by React's convention sets the starting text only.
    const changeRemark = (text: string) => onChange({ remark: text });
    return (
      <>
        <Card>
          <Field
            {...flow(0)}
            label={isTesting ? '需求单位' : '订货单位'}
            placeholder="请输入单位名称"
            defaultValue={orderBuyer}
            onChange={(text) => onChange({ orderBuyer: text })}
          />
          <Field {...flow(1)} label="联系人" placeholder="请输入联系人" defaultValue={contactName} onChange={(text) => onChange({ contactName: text })} />
          <Field
            {...flow(2, supplierType === lines.lease)}
            type="mobile"
            label="联系电话"
            placeholder="请输入联系人电话"
            maxLength={undefined}
            defaultValue={contactPhone}
            onChange={(text) => onChange({ contactPhone: text })}
          />
          {supplierType === lines.lease ? null : (
            <Field {...flow(3, true)} label="工程名称" placeholder="请输入工程名称" defaultValue={projectName} onChange={(text) => onChange({ projectName: text })} />
          )}
          {isTesting ? (
            <>
              <CardHead title="检测需求" />
              <TextArea label="检测需求" placeholder="输入检测需求，200字以内" maxLength={200} value={remark} onChange={changeRemark} style={styles.area} />
            </>
          ) : (
            <BuyerRemark label="备注" placeholder="输入备注，200字以内" maxLength={200} value={remark} onChange={changeRemark} />
          )}
        </Card>
        {isTesting ? (
          <Card>
            <FormItem
              labelName="纸质报告份数"
              itemStyle={styles.reports}
              placeholder={<NumInput value={reportNum} min={1} max={8} unit="份" onChange={(count) => onChange({ reportNum: count })} />}
            />
          </Card>
        ) : null}
      </>
    );
  },
  relaxed<DemandSheetEditStore>()({ supplierType: 'supplierType', address: 'address', onChange: noop }),
);

const styles = StyleSheet.create({
  right: { textAlign: 'right' },
  area: { marginHorizontal: theme.space.lg, marginBottom: theme.space.lg },
  reports: { alignItems: 'center' },
});
