import { OFFLINE, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { readAnyway } from '../../core/visit';

/**
 * The stored record that a form's changes go onto, also for who has left the page. Null if somebody else has logged in
 * meanwhile: it would be saved as theirs.
 */
export async function readStored<T>(ask: () => Promise<ResponseEnvelope<T>>): Promise<NonNullable<T> | null> {
  const { customerId, token } = globals;
  // Who has left the page can't press again.
  const record = await readAnyway(ask().then((answer) => (answer.code === OFFLINE ? ask() : answer)));
  // Who has put off the login would hear nothing.
  if (!record && !token) msg.emit('login:missed');
  return customerId === globals.customerId ? record : null;
}
