import { Ended } from "#engine";

/** The codes that error callbacks get when a request fails; a refusal passes the server's own code. */
export enum HttpErrorType {
  unreadable = -1,
  ontimeout = 1,
  onerror = 2,
  onabort = 3,
  codeerror = 4,
}

/** A request came to nothing. The player has been told why, so a flow that does not catch this just ends. */
export class RequestFailed extends Ended {
  constructor(readonly code: number) {
    super(`request failed: ${code}`);
  }

  /** The server has answered, and has changed nothing. */
  get isRefused() {
    return this.code >= HttpErrorType.codeerror;
  }
}
