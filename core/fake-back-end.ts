interface Answer {
  /** HTTP status; 200 when absent. */
  status?: number;
  code?: string;
  message?: string;
  context?: unknown;
}

interface Sent {
  /** Method and path, as "GET /login". */
  to: string;
  body: unknown;
  headers: Record<string, string>;
}

/**
 * Stands in for the network in tests. Answers by "METHOD /path" without the host, with "K-000000" unless told
 * otherwise; what has no answer cannot be reached. Answers the growing list of what was sent.
 */
export function fakeBackEnd(answers: Record<string, Answer | (() => Answer | Promise<Answer>)>): Sent[] {
  const sent: Sent[] = [];
  globalThis.fetch = async (address, init) => {
    const path = String(address).replace(/^https?:\/\/[^/]+\/bff/, '');
    const to = `${init?.method ?? 'GET'} ${path}`;
    const body = typeof init?.body === 'string' ? JSON.parse(init.body) : init?.body;
    sent.push({ to, body, headers: init?.headers as Record<string, string> });
    const answer = answers[to];
    if (!answer) throw new TypeError(`No answer for ${to}`);
    const { status = 200, ...envelope } = typeof answer === 'function' ? await answer() : answer;
    return new Response(JSON.stringify({ code: 'K-000000', ...envelope }), { status });
  };
  return sent;
}
