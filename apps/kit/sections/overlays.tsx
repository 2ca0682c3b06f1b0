/*
 * Demonstrates what lies over a page: sheets, a question asked before sending, and a drawer. The
 * sheets are described in a table, and Sheets renders them from it, with a single state saying
 * which one is open. Server answers are imitated by promises that resolve after a second, which
 * gives the waiting states time to be seen.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { theme } from '../../../core/layout';
import { tip } from '../../../core/msg';
import { goTo } from '../../../core/pages';
import { Submit } from '../../../zokit/basic/button';
import { Card } from '../../../zokit/basic/card';
import { Fact } from '../../../zokit/basic/fact';
import { FormInput } from '../../../zokit/form/form';
import { ZoListView } from '../../../zokit/list/list-view';
import { Drawer } from '../../../zokit/overlay/drawer';
import { Sheet, type SheetProps } from '../../../zokit/overlay/sheet';
import { sendIfSure } from '../../../zokit/overlay/sure';
import { BottomBar } from '../../../zokit/page/bottom-bar';
import { Page } from '../../../zokit/page/page';
import { FullSamples, Sample } from '../sample';

/**
 * Resolves with the given value after 1000 ms and never rejects, so a refusal has to be expressed
 * by the value. The comma in <T,> keeps the parser from reading the type parameter as a JSX tag.
 */
const inOneSecond = <T,>(result: T) => new Promise<T>((resolve) => setTimeout(() => resolve(result), 1000));

const rows = Array.from({ length: 60 }, (_, id) => ({ id }));
const renderRow = ({ id }: { id: number }) => (
  <Card>
    <Fact label="流水号">{id}</Fact>
  </Card>
);

const fields = ['发票抬头', '纳税人识别号', '开户银行', '银行账号', '注册地址', '注册电话', '收票人', '收票地址'];

/**
 * Leaves out the two props that Sheets controls itself, so a table entry that tries to set them
 * fails the type check.
 */
type Content = Omit<SheetProps, 'visible' | 'onClose'>;

const sheets: Readonly<Record<string, (close: () => void) => Content>> = {
  Text: () => ({
    title: '服务说明',
    children: <Text style={{ lineHeight: 22, color: theme.color.text }}>签收后七日内可申请退货，商砼除外。</Text>,
  }),
  // Cancelling closes at once, whereas saving returns a promise that closes the sheet a second
  // later, once the imitated request is done.
  Form: (close) => ({
    title: '发票信息',
    footer: (
      <BottomBar
        buttons={[
          { text: '取消', isSecond: true, onClick: close },
          { text: '保存', onClick: () => inOneSecond(null).then(close) },
        ]}
      />
    ),
    children: (
      <View>
        {fields.map((label) => (
          <FormInput key={label} label={label} placeholder="请输入" />
        ))}
      </View>
    ),
  }),
  // The content scrolls by itself as a list, which isList tells the sheet.
  List: () => ({ title: '选择流水', isList: true, children: <ZoListView dataSource={rows} renderRow={renderRow} /> }),
  // The link calls goTo without close, so the sheet's state remains open while another page is
  // shown. Eight rows of 90 add up to 720, which makes for tall content.
  Leading: (close) => ({
    title: '去别处看看',
    children: (
      <>
        {fields.map((label) => (
          <Text key={label} style={{ height: 90, color: theme.color.text }}>
            {label}
          </Text>
        ))}
        <Submit text="隐私条款" onClick={() => goTo('PrivacyPolicy')} />
        <Submit text="关闭" onClick={close} />
      </>
    ),
  }),
};

const Sheets = () => {
  // Holds one name or undefined, so at most one sheet is visible. All sheets stay rendered and
  // their content functions run on each render, open or not; keep those functions cheap and free
  // of side effects.
  const [open, setOpen] = useState<string>();
  const close = () => setOpen(undefined);
  return (
    <Sample title="Sheet: text, form with buttons, list, one that stays behind with its page" row>
      {Object.keys(sheets).map((name) => (
        <Submit key={name} text={name} onClick={() => setOpen(name)} />
      ))}
      {Object.entries(sheets).map(([name, content]) => (
        <Sheet key={name} visible={open === name} onClose={close} {...content(close)} />
      ))}
    </Sample>
  );
};

/**
 * The drawer is a sibling of the page, not its child, so it can cover the page's header as well.
 * The flex wrapper gives both the full height.
 */
const WithDrawer = ({ close }: { close: () => void }) => {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={{ flex: 1 }}>
      <Page title="筛选" onLeftMenuPress={close}>
        <Submit text="打开" onClick={() => setOpen(true)} />
      </Page>
      <Drawer isOpen={isOpen} label="筛选" onClose={() => setOpen(false)}>
        <Text style={{ padding: theme.space.xl, color: theme.color.text }}>企业价</Text>
      </Drawer>
    </View>
  );
};

const drawers = { Drawer: (close: () => void) => <WithDrawer close={close} /> };

export const Overlays = () => (
  <>
    <Sheets />
    <Sample title="sendIfSure: granted and refused after a second" row>
      <Submit
        text="删除地址"
        onClick={() =>
          sendIfSure({ text: '确定要删除该地址吗？', send: () => inOneSecond({}), tip: '删除成功', reload: () => inOneSecond(null) })
        }
      />
      <Submit
        text="取消订单"
        onClick={() =>
          sendIfSure({
            text: '您确认要取消该订单？',
            okText: '取消订单',
            cancelText: '再想想',
            // Tells the reason first and then resolves with null, in contrast to the object the
            // first sample's send resolves with.
            send: async () => {
              tip(await inOneSecond('订单已发货，不能取消'));
              return null;
            },
          })
        }
      />
    </Sample>
    <FullSamples title="Drawer" samples={drawers} />
  </>
);
