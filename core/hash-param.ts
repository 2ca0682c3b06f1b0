function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** The query of an address as a record of texts; a part that cannot be decoded stays as it is. */
export function getHashParam(address: string): Readonly<Record<string, string | undefined>> {
  const pieces = address.slice(address.lastIndexOf('?') + 1).split('&');
  return Object.fromEntries(
    pieces.map((piece) => {
      const [key = '', value = ''] = piece.split('=');
      return [key, decoded(value)];
    }),
  );
}
