/** Origin of the web page that the client runs in. */
export const pageOrigin: string | undefined = undefined;
