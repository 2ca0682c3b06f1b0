import { config } from '../../core/config';
import { SitePage } from '../../zokit/web/site-page';

/** The shop's site for phones. */
export default function Portal() {
  return <SitePage title="移动商城" source={config.MOBILE_SITE} />;
}
