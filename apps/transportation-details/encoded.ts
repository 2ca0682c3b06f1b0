import { webAddress } from '../../zokit/web/web-address';

/**
 * A web address as it comes, with bars and Chinese names in it, in the form that every web view takes. What is encoded in
 * it already is encoded once more.
 */
export function encodedAddress(url: unknown): string | undefined {
  const address = webAddress(url);
  // Half an emoji can't be encoded.
  return address && encodeURI(address.replace(/[\ud800-\udfff]/gu, ''));
}
