import { serve } from '@hono/node-server';

import { ValidConst } from '../core/valid';
import { accounts } from './accounts';
import { isThisComputer } from './operator';
import { createServer } from './server';
import { Shop } from './shop';

const port = Number(process.env.PORT) || 8080;
const hostname = process.env.HOST || '127.0.0.1';
const baseUrl = process.env.PUBLIC_URL || `http://localhost:${port}`;
// While the client is worked on, another server has it.
const clientUrl = process.env.CLIENT_URL || baseUrl;
// The operator's pages need no login, so they are never offered to other computers.
const isPrivate = isThisComputer(hostname) && isThisComputer(new URL(baseUrl).hostname);
const operator = process.env.OPERATOR === '1' && isPrivate;

const password = process.env.DEMO_PASSWORD;
// The client would take no other.
if (password && !ValidConst.password.test(password)) {
  console.error('DEMO_PASSWORD has to be 6 to 16 letters and digits.');
  process.exit(1);
}

const shop = new Shop({ baseUrl, password });
// Who logs in by WeChat is chosen on the operator's pages.
shop.switches.wechat = operator;
shop.sms.onSend = ({ phone, code, purpose }) => console.log(`SMS to ${phone}: ${code} (${purpose})`);

const server = serve({
  fetch: createServer(shop, { clientDir: process.env.CLIENT_DIR || 'dist', clientUrl, operator }).fetch,
  port,
  hostname,
});

server.on('listening', () => {
  console.log(`
Kestrova is open at ${clientUrl}

Accounts, all with the password ${shop.password}:
${Object.values(accounts)
  .map(({ phone, purpose }) => `  ${phone}  ${purpose}`)
  .join('\n')}

Operator's page: ${operator ? `${baseUrl}/operator` : isPrivate ? 'off (OPERATOR=1 turns it on)' : 'off, since other devices can reach this shop'}
SMS codes appear here as they are sent.
`);
});
server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken; set PORT to another one.` : error);
  process.exit(1);
});
