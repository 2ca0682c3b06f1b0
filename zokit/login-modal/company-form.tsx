/*
 * Shows and edits the data of a registering company without keeping any of it: `info` comes in
 * from the parent, and each edit leaves through `onChange` as one field with its next value. The
 * audit's state chooses between an editable form, an editable one with the reason of a refusal
 * above it, and a fixed one. The shop's limits decide whether an invitation code is asked for.
 * `Licence` handles the picture of the business licence and reports its address like any other
 * field.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { enterpriseCheckState as states, type EnterpriseCheckState, type RegisterResponse } from '../../api/login/records';
import { screenWidth, theme } from '../../core/layout';
import { FindBusiness, PhysiquePicker } from '../form/business-profile';
import { cleanCapitals } from '../form/clean';
import { useFieldFlow } from '../form/field-flow';
import { FormSelect, FormSelectBase, RowField } from '../form/form';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';
import { Touch } from '../basic/touch';
import { ZoUpload } from '../form/upload';
import type { Change } from './actors';
import type { CompanyInfo } from './company';
import { LicenceSample } from './licence-sample';
import { Notice } from '../page/notice';
import { Heading, Reason } from './parts';

interface Props {
  /**
   * The only source of the values shown. An edit becomes visible here once the parent has passed a
   * new record down.
   */
  info: CompanyInfo;
  /** Of the audit; empty for a new company. */
  state: EnterpriseCheckState | '';
  /** Why the company was refused. */
  reason: string;
  /**
   * Two switches that work together: `openFlag` of 1 brings up the field for the invitation code,
   * and `registerLimitType` of 1 makes it required. With `openFlag` at 0 the field is absent
   * whatever the other says. The store starts both at 0, so the field may appear only after the
   * shop has answered.
   */
  limits: RegisterResponse;
  /**
   * Carries a single field, so the receiver has to merge it into the record; the store does so by
   * spreading the change over the old `enterpriseInfoVO`.
   */
  onChange: (change: Change<CompanyInfo>) => void;
  /**
   * No button here calls it; it is handed to the field flow, and the form's own button belongs to
   * the parent.
   */
  onSubmit: () => unknown;
}

/** Data of a company that registers. While the shop checks them they can only be read. */
export function CompanyForm({ info, state, reason, limits, onChange, onSubmit }: Props) {
  // Index 0 is the name, 1 the credit code and 2 the invitation code. The picker and the licence
  // have no index, as they aren't typed into.
  const flow = useFieldFlow(onSubmit);
  // True for the waiting state alone. A refused company stays editable, since it is to be
  // corrected and sent again, and so does a new one, whose state is empty.
  const isFixed = state === states.waiting;
  // Also moves the end of the field flow. Without an invitation code the credit code is last and
  // gets `flow(1, true)`; with one it gets `flow(1, false)` and the invitation code takes over
  // with `flow(2, true)`.
  const asksForInvitation = limits.openFlag === 1;
  // The picker reports a list, of which the first entry is taken and turned into a number before
  // it goes into `businessNatureType`.
  return (
    <>
      {isFixed ? <Notice tone="waiting" icon="time-outline" title="您提交的账户信息正在审核中，请耐心等待。" /> : null}
      {state === states.refused ? (
        <Notice
          tone="bad"
          icon="alert-circle-outline"
          title="您提交的账户信息审核未通过！"
          text={<Reason intro="原因是:" text={reason} advice="请您修改公司信息后重新提交" />}
        />
      ) : null}
      <View style={{ paddingHorizontal: theme.space.lg }}>
        <Heading title="企业用户注册" text="填写公司信息" />
      </View>
      <PhysiquePicker
        title="请选择"
        disabled={isFixed}
        value={info.businessNatureType}
        onChange={([value]) => onChange({ field: 'businessNatureType', value: Number(value) })}
      >
        <FormSelect
          label="公司性质"
          required
          disabled={isFixed}
          selected={{ value: FindBusiness.findBusinessNatureName(info.businessNatureType) }}
          iconVisible={!isFixed}
          textStyle={isFixed && styles.fixed}
          placeholder="请选择"
        />
      </PhysiquePicker>
      <RowField
        {...flow(0)}
        label="公司名称"
        required
        placeholder="请按营业执照填写"
        disabled={isFixed}
        autoComplete="organization"
        textContentType="organizationName"
        defaultValue={info.enterpriseName}
        onChange={(value) => onChange({ field: 'enterpriseName', value })}
      />
      <RowField
        {...flow(1, !asksForInvitation)}
        label="统一社会信用代码"
        required
        placeholder="即纳税人识别号（税号）"
        maxLength={60}
        keyboardType="ascii-capable"
        clean={cleanCapitals}
        autoCapitalize="characters"
        disabled={isFixed}
        {...codeLook}
        defaultValue={info.socialCreditCode}
        onChange={(value) => onChange({ field: 'socialCreditCode', value })}
      />
      <Licence
        address={info.businessLicenseUrl}
        isFixed={isFixed}
        onChange={(value) => onChange({ field: 'businessLicenseUrl', value })}
      />
      {asksForInvitation ? (
        <RowField
          {...flow(2, true)}
          label="邀请码"
          required={limits.registerLimitType === 1}
          placeholder="请输入您获得的邀请码"
          autoCapitalize="characters"
          clean={cleanCapitals}
          disabled={isFixed}
          defaultValue={info.inviteCode}
          onChange={(value) => onChange({ field: 'inviteCode', value })}
        />
      ) : null}
    </>
  );
}

/** Where they don't fit into one line, the second begins a new one. */
const hints = ['仅支持jpg、jpeg、png、gif文件，', '最多上传1张，大小不超过2M'];

interface LicenceProps {
  /**
   * Empty while there is no picture: then the upload tile is shown, otherwise the picture.
   * Removing it reports an empty string, which brings the tile back.
   */
  address: string;
  /**
   * Takes away the button that removes the picture, which can still be looked at.
   */
  isFixed: boolean;
  onChange: (address: string) => void;
}

const Licence = ({ address, isFixed, onChange }: LicenceProps) => {
  // Kept here and not in the store, because nothing outside needs to know that the sample is open.
  const [showsSample, setShowsSample] = useState(false);
  return (
    <>
      <FormSelectBase label="上传营业执照" required iconVisible={false} itemStyle={{ borderBottomWidth: 0 }} />
      <View style={styles.licence}>
        {address ? (
          <View>
            <ZOImage src={address} style={styles.picture} zoom alt="营业执照" />
            {isFixed ? null : (
              <Touch aria-label="删除营业执照" reach={10} onPress={() => onChange('')} style={styles.remove}>
                <Icon name="close-circle" size={20} color={theme.color.textSecond} />
              </Touch>
            )}
          </View>
        ) : (
          <ZoUpload isSingle onChange={onChange} />
        )}
        <View style={styles.hint}>
          <Touch aria-label="查看营业执照示例" reach={12} onPress={() => setShowsSample(true)}>
            <Icon name="help-circle-outline" size={18} color={theme.color.textThird} />
          </Touch>
          <View style={styles.hintLines}>
            {hints.map((text) => (
              <Text key={text} style={styles.hintText}>
                {text}
              </Text>
            ))}
          </View>
        </View>
      </View>
      {showsSample ? <LicenceSample onClose={() => setShowsSample(false)} /> : null}
    </>
  );
};

/** On the narrowest phones a code of eighteen letters only fits when it is small, and takes the room below the arrows too. */
const codeStyle = screenWidth <= 320 && ({ textAlign: 'right', fontSize: theme.font.sm } as const);
/**
 * At a width of 320 both styles apply; from 321 on `codeStyle` is false and this is null, which
 * adds no props when spread into the field.
 */
const codeLook = codeStyle ? { textAlignRight: codeStyle, rightTextStyle: codeStyle } : null;

/**
 * The remove button hangs 8 beyond the picture's top right corner. Its radius of 10 is half the
 * icon's size of 20, so the card colour behind the cross forms a circle.
 */
const styles = StyleSheet.create({
  fixed: { marginRight: theme.space.lg, color: theme.color.textThird },
  licence: {
    alignItems: 'flex-start',
    gap: theme.space.md,
    paddingHorizontal: theme.space.lg,
    paddingBottom: theme.space.lg,
    backgroundColor: theme.color.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
  },
  // As large as the tile that it takes the place of.
  picture: { width: 82, height: 82 },
  remove: { position: 'absolute', top: -8, right: -8, borderRadius: 10, backgroundColor: theme.color.card },
  hint: { flexDirection: 'row', gap: theme.space.xs },
  hintLines: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap' },
  hintText: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
});
