type Plain = string | number | boolean;

const LONGEST = 500;

/**
 * The fields of a request that the shop keeps. Each comes out as text, number or yes and no, as its sample is; another
 * kind of value would break whoever reads the record later.
 *
 *   plain(body, { contactName: '', cityId: 0 })
 */
export function plain<T extends object, K extends keyof T>(body: T, samples: { [F in K]: NonNullable<T[F]> & Plain }): Pick<T, K> {
  const kept: Record<string, Plain> = {};
  for (const [field, sample] of Object.entries<Plain>(samples)) {
    const value = (body as Record<string, unknown>)[field];
    if (!['string', 'number', 'boolean'].includes(typeof value)) continue;
    if (typeof sample === 'string') kept[field] = String(value).slice(0, LONGEST);
    else if (typeof sample === 'boolean') kept[field] = value === true || value === 'true';
    else if (value !== '' && Number.isFinite(Number(value))) kept[field] = Number(value);
  }
  return kept as Pick<T, K>;
}
