import * as Crypto from 'expo-crypto';
import { NativeModules, Platform } from 'react-native';

/** What the shop has asked the payment partner to charge. */
export interface JdPayOrder {
  merchant: string;
  orderId: string;
}

/** "unavailable": the client was built without the partner's module or settings, so nobody was asked to pay. */
export type JdPayOutcome = 'paid' | 'unpaid' | 'unavailable';

interface Result {
  payStatus?: string;
}

interface PayModule {
  /** Android answers with JSON text. */
  addEvent?: (order: JdPayOrder & { appId: string; signData: string }, answer: (result: Result | string) => void) => void;
}

/** Lets the customer pay with JD Pay. */
export async function payWithJd({ merchant, orderId }: JdPayOrder): Promise<JdPayOutcome> {
  const module = (Platform.OS === 'ios' ? NativeModules.JDPayManager : NativeModules.JDPayModule) as PayModule | undefined;
  // Written into phone builds only: a browser would show the key to everybody.
  const MD5_KET = process.env.EXPO_PUBLIC_JD_PAY_KEY;
  const APP_ID = process.env.EXPO_PUBLIC_JD_PAY_APP_ID;
  if (!module?.addEvent || !MD5_KET || !APP_ID) return 'unavailable';
  const signData = await Crypto.digestStringAsync(
    Crypto.CryptoDigestAlgorithm.MD5,
    `merchant=${merchant}&orderId=${orderId}&key=${MD5_KET}`,
  );
  return new Promise((resolve) => {
    module.addEvent!({ orderId, merchant, appId: APP_ID, signData }, (answer) => {
      try {
        const { payStatus } = typeof answer === 'string' ? (JSON.parse(answer) as Result) : answer;
        resolve(payStatus === 'JDP_PAY_SUCCESS' ? 'paid' : 'unpaid');
      } catch {
        resolve('unpaid');
      }
    });
  });
}
