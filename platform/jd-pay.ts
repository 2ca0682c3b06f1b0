import { NativeModules, Platform } from 'react-native';

/** An order as the payment partner takes it. */
export interface JdPayOrder {
  orderId: string;
  merchant: string;
  appId: string;
  signData: string;
}

/** "unavailable": the client was built without the partner's module, so nobody was asked to pay. */
export type JdPayOutcome = 'paid' | 'unpaid' | 'unavailable';

interface Result {
  payStatus?: string;
}

interface PayModule {
  /** Android answers with JSON text. */
  addEvent?: (order: JdPayOrder, answer: (result: Result | string) => void) => void;
}

/** Lets the customer pay for an order with JD Pay. */
export function payWithJd(order: JdPayOrder): Promise<JdPayOutcome> {
  const module = (Platform.OS === 'ios' ? NativeModules.JDPayManager : NativeModules.JDPayModule) as PayModule | undefined;
  return new Promise((resolve) => {
    if (!module?.addEvent) return resolve('unavailable');
    module.addEvent(order, (answer) => {
      try {
        const { payStatus } = typeof answer === 'string' ? (JSON.parse(answer) as Result) : answer;
        resolve(payStatus === 'JDP_PAY_SUCCESS' ? 'paid' : 'unpaid');
      } catch {
        resolve('unpaid');
      }
    });
  });
}
