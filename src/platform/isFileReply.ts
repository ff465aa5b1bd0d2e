interface Reply {
  ok: boolean;
  headers: { get(name: string): string | null };
}

/**
 * Whether the file `name` came. The service sends none of JSON: that is how it says what went wrong, at times as a
 * success. And a web page is the sign-in of a hotel's network, unless it was asked for.
 */
export const isFileReply = ({ ok, headers }: Reply, name: string): boolean => {
  const type = headers.get('content-type') ?? '';
  const isPage = /html\b/i.test(type) && !/\.x?html?$/i.test(name);
  return ok && !isPage && !/^application\/json\b/i.test(type);
};
