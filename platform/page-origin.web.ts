/** Origin of the web page that the client runs in. */
export const pageOrigin: string | undefined = window.location.origin;
