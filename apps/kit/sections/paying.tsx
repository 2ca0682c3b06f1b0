/*
 * Opens a password dialog from two buttons: the first asks `canPayByPassword` and opens it only on
 * a yes, the second opens it at once. Both share one flag, which falls when the dialog is closed
 * or the payment is through.
 */
import { useState } from 'react';

import { tip } from '../../../core/msg';
import { Visit } from '../../../core/visit';
import { Submit } from '../../../zokit/basic/button';
import { canPayByPassword, PayPassword } from '../../../zokit/biz/pay-password';
import { Sample } from '../sample';

export const Paying = () => {
  const [isAsked, setAsked] = useState(false);
  const [visit] = useState(() => new Visit());
  const begin = async () => {
    if (await canPayByPassword(visit)) setAsked(true);
  };
  const pay = async () => {
    // No request is made here; the dialog stays visible for this second because the flag is
    // cleared only afterwards.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    setAsked(false);
    tip('支付成功', 'success');
  };
  return (
    <Sample title="PayPassword: the password of the login; account 13800000003 has none" row>
      <Submit text="积分支付" onClick={begin} />
      <Submit text="提现" onClick={() => setAsked(true)} />
      <PayPassword visible={isAsked} onClose={() => setAsked(false)} onAccepted={pay} />
    </Sample>
  );
};
