import { submit } from "#core/flows/claim.ts";
import { RequestFailed } from "#core/net/failures.ts";
import type { Params, Path, Reply } from "#core/net/wire.ts";
import { Ended } from "#engine";

/** `submit` for async flows. The totals are taken when it resolves; a failure is thrown. */
export const send = <P extends Path>(path: P, params: Params<P>) =>
  new Promise<Reply<P>>((resolve, reject) => {
    const onFail = (code: number) => reject(new RequestFailed(code));
    if (!submit(path, params, { onReply: resolve, onFail })) reject(new Ended("The same request is under way"));
  });
