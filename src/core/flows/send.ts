import { Ended } from "#engine";
import type { TotalsOptions } from "../data/totals.ts";
import { RequestFailed } from "../net/failures.ts";
import type { Params, Path, Reply } from "../net/wire.ts";
import { submit } from "./claim.ts";

/** `submit` for async flows. The totals are taken when it resolves; a failure is thrown. */
export const send = <P extends Path>(path: P, params: Params<P>, options: TotalsOptions = {}) =>
  new Promise<Reply<P>>((resolve, reject) => {
    const onFail = (code: number) => reject(new RequestFailed(code));
    const isSent = submit(path, params, { ...options, onReply: resolve, onFail });
    if (!isSent) reject(new Ended("The same request is under way"));
  });
