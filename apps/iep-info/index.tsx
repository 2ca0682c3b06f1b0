/*
 * Shows a company's stored data and lets it change two fields of them. The store keeps the user's
 * changes apart from the record and lays them over whatever the back-end holds, both at opening
 * and at saving. The form reads the merged record, hands single changes to the store and asks it
 * to save.
 */
import { enterpriseInfoController } from '../../api/customers/operations';
import type { EnterpriseInfoVO } from '../../api/login/records';
import { tip } from '../../core/msg';
import { useInit } from '../../core/page';
import { Actor, noop, Relax, relaxed, Store, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { BusinessEmployeeNumPicker, BusinessIndustryPicker, FindBusiness } from '../../zokit/form/business-profile';
import { ownChanges } from '../../zokit/form/changes';
import { FormSelect, RowField } from '../../zokit/form/form';
import { readStored } from '../../zokit/form/stored';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';

class IepInfoActor extends Actor<{ iepInfo?: EnterpriseInfoVO }> {
  defaultState(): { iepInfo?: EnterpriseInfoVO } {
    return { iepInfo: undefined };
  }
}

export class IepInfoStore extends Store<IepInfoActor> {
  /**
   * Holds the changes not saved yet. It lives as long as the store, so a repeated init lays them
   * over the new record instead of dropping them.
   */
  private readonly changes = ownChanges<EnterpriseInfoVO>();

  bindActor() {
    return [new IepInfoActor()];
  }

  /**
   * False means that no record came; the state is then left as it was.
   */
  async init(): Promise<boolean> {
    const iepInfo = (await this.read(enterpriseInfoController.find.ask()))?.enterpriseInfoVO;
    if (!iepInfo) return false;
    this.set({ iepInfo: this.changes.over(iepInfo) });
    return true;
  }

  /**
   * Needs a record in the state, so init must have succeeded first. The change goes into the kept
   * changes as well as into the shown record, since saving builds on the former.
   */
  setIepInfo(change: Pick<EnterpriseInfoVO, 'businessEmployeeNum' | 'businessIndustryType'>): void {
    this.set({ iepInfo: this.changes.add(this.state().iepInfo!, change) });
  }

  /**
   * Reads the record again before writing, because modify gets the whole of it: sending the one
   * from the opening would undo what was changed elsewhere since. Without a fresh record nothing
   * is sent.
   */
  async updateIepInfo(): Promise<void> {
    const stored = (await readStored(enterpriseInfoController.find.ask))?.enterpriseInfoVO;
    const iepInfo = stored && this.changes.over(stored);
    if (!iepInfo || !(await this.send(enterpriseInfoController.modify.ask(iepInfo)))) return;
    // Comes after the back-end has accepted. When sending fails the method has returned by now, so
    // the changes are kept for the next attempt.
    this.changes.saved();
    this.set({ iepInfo: this.changes.over(iepInfo) });
    tip('保存成功');
  }
}

/**
 * Nature and name are shown disabled. The two pickers hand over a list of codes, of which the
 * first is taken, and each sets just its own field.
 */
const IepInfoForm = Relax(
  ({ relaxProps: { iepInfo, setIepInfo, updateIepInfo } }) => {
    // The empty object lets the form render without a record; its fields are then undefined.
    const { businessNatureType, enterpriseName, businessEmployeeNum, businessIndustryType } = iepInfo ?? {};
    return (
      <FormScroll footer={<BottomBar buttons={[{ text: '保存', onClick: updateIepInfo }]} />}>
        <Card>
          <RowField label="公司性质" disabled defaultValue={FindBusiness.findBusinessNatureName(businessNatureType)} />
          <RowField label="公司名称" disabled defaultValue={enterpriseName} />
          <BusinessEmployeeNumPicker value={businessEmployeeNum} onChange={([code]) => setIepInfo({ businessEmployeeNum: code })}>
            <FormSelect label="企业人数" selected={{ value: FindBusiness.findBusinessEmployeeNumValue(businessEmployeeNum) }} placeholder="请选择" />
          </BusinessEmployeeNumPicker>
          <BusinessIndustryPicker value={businessIndustryType} onChange={([code]) => setIepInfo({ businessIndustryType: code })}>
            <FormSelect label="企业行业" selected={{ value: FindBusiness.findBusinessIndustryName(businessIndustryType) }} placeholder="请选择" />
          </BusinessIndustryPicker>
        </Card>
      </FormScroll>
    );
  },
  relaxed<IepInfoStore>()({ iepInfo: 'iepInfo', setIepInfo: noop, updateIepInfo: noop }),
);

/** A company's data, of which it can change its size and industry. */
export default StoreProvider(IepInfoStore)(({ store }: { store: IepInfoStore }) => {
  const opening = useInit(() => store.init());
  return (
    <Page title="公司信息" opening={opening}>
      <IepInfoForm />
    </Page>
  );
});
