function protocolOf(address: string): string | undefined {
  try {
    return new URL(address, window.location.href).protocol;
  } catch {
    return undefined;
  }
}

/** Opens an address outside the client. A browser doesn't tell whether anything took it. */
export async function openLink(address: string): Promise<boolean> {
  const protocol = protocolOf(address);
  // Addresses come from outside, and this kind would run inside the client.
  if (!protocol || protocol === 'javascript:') return false;
  const isWebPage = /^https?:$/.test(protocol);
  // A new tab for "tel:" and the like would stay behind empty.
  if (isWebPage) window.open(address, '_blank', 'noopener');
  else window.location.href = address;
  return true;
}
