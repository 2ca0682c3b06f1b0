import { config } from './config';

/** The insurer's product page. Address and link identifiers come with the contract; until then the demo shop answers. */
const insurerPage = process.env.EXPO_PUBLIC_INSURER_PAGE || `${config.H5_HOST}outside/insurance`;

const product = (code: string, linkId = 'demo', isShare?: '1'): string => {
  const query = `plateForm=KVA&linkId=${encodeURIComponent(linkId)}&riskCode=${code}&productCode=${code}`;
  return `${insurerPage}?${query}${isShare ? `&isShare=${isShare}` : ''}`;
};

const addresses = new Map(Object.entries({
  '1701219393389': process.env.EXPO_PUBLIC_INSURANCE_PICTURE || `${config.H5_HOST}outside/insurance.png`,
  '1701228397597': product('JAH', process.env.EXPO_PUBLIC_INSURER_LINK_JAH, '1'),
  '1701228358178': product('ECD', process.env.EXPO_PUBLIC_INSURER_LINK_ECD, '1'),
  '1701228275092': product('WBK', process.env.EXPO_PUBLIC_INSURER_LINK_WBK, '1'),
  '1701228135621': product('LAI', process.env.EXPO_PUBLIC_INSURER_LINK_LAI, '1'),
  '1701228235403': product('EDD', process.env.EXPO_PUBLIC_INSURER_LINK_EDD),
}));

/** The address that a page code opens in the phone's browser, in place of a page of the client. */
export const outsidePage = (pageCode: unknown): string | undefined =>
  typeof pageCode === 'object' ? undefined : addresses.get(String(pageCode));
