import { firstRefused, openSettings, type Permission } from '../../platform/permissions';
import { Confirm } from '../overlay/dialog';

const names: Readonly<Record<Permission, string>> = { camera: '相机', storage: '存储', album: '相册' };

const explain = (refused: Permission): void =>
  Confirm({
    title: '提示',
    text: `暂时无法获取到${names[refused]}授权`,
    cancelText: '取消',
    okText: '打开设置',
    okFn: () => void openSettings(),
  });

/** Asks for permissions; a refusal is explained, a request that fails is not. */
export async function mayUse(...wanted: Permission[]): Promise<boolean> {
  try {
    const refused = await firstRefused(...wanted);
    if (refused) explain(refused);
    return !refused;
  } catch {
    return false;
  }
}
