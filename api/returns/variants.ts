import type { HttpMethod } from '../../core/request';

const fixed = { HEAD: 'UsingHEAD', OPTIONS: 'UsingOPTIONS', PATCH: 'UsingPATCH', DELETE: '_' } as const;

/** The operations of a path that answers every request method. `endings` are what GET, POST and PUT add to the name. */
export function variants<Name extends string, Ending extends string, Operation>(
  name: Name,
  endings: Record<'GET' | 'POST' | 'PUT', Ending>,
  make: (method: HttpMethod) => Operation,
) {
  const entries = Object.entries({ ...endings, ...fixed });
  return Object.fromEntries(entries.map(([method, ending]) => [name + ending, make(method as HttpMethod)])) as Record<
    `${Name}${Ending | (typeof fixed)[keyof typeof fixed]}`,
    Operation
  >;
}
