export interface RefusalOptions {
  /** Further fields of the answer beside `message`. */
  data?: Record<string, unknown>;
  /** Keep what the handler changed before it refused, such as a count of wrong codes. */
  keepChanges?: boolean;
}

/** Thrown by a handler: the request is answered with this status and the message, and changes nothing. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly options: RefusalOptions = {},
  ) {
    super(message);
    this.name = 'Refusal';
  }
}

export const refuse = (status: number, message: string, options?: RefusalOptions): never => {
  throw new Refusal(status, message, options);
};

/** The service's way of saying no to a change that it has understood. */
export const deny = (Message: string): never => refuse(200, Message, { data: { Success: false } });
