interface Reply {
  ok: boolean;
  headers: { get(name: string): string | null };
}

/** Whether a file came. The service sends none of JSON: that is how it says what went wrong, at times as a success. */
export const isFileReply = ({ ok, headers }: Reply): boolean =>
  ok && !/^application\/json\b/i.test(headers.get('content-type') ?? '');
