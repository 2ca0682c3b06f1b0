import { tip } from '../../core/msg';
import { openLink } from '../../platform/open-link';
import { isSure } from '../overlay/sure';
import { BottomBar } from '../page/bottom-bar';

async function call(mobile: string): Promise<void> {
  if (!(await isSure({ text: `拨打电话: ${mobile}`, okText: '确认' }))) return;
  const address = `tel:${mobile}`;
  if (!(await openLink(address))) tip(`Can't handle url: ${address}`);
}

/** At the foot of a page, to ring the store up; some have no number. */
export const CallBar = ({ mobile }: { mobile?: string }) => (
  <BottomBar buttons={[{ text: '联系商家', disabled: !mobile, onClick: () => call(mobile!) }]} />
);
