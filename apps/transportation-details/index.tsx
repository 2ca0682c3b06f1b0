import { useParams } from '../../core/page';
import { Notice } from '../../zokit/page/notice';
import { Page } from '../../zokit/page/page';
import { SitePage } from '../../zokit/web/site-page';
import { encodedAddress } from './encoded';

/** The way of a truck, or the trace of a delivery ticket: web pages of the carriers. */
export default function TransportationDetails() {
  const address = encodedAddress(useParams<'TransportationDetails'>().url);
  const title = address?.includes('declarationMap') ? '运输详情' : '小票溯源';
  if (address) return <SitePage title={title} source={address} />;
  return (
    <Page title={title}>
      <Notice icon="link-outline" text="链接无法打开" />
    </Page>
  );
}
