import { guard } from "#engine";
import { rereadIfLost } from "../data/intake.ts";
import { type TotalsOptions, takeTotals } from "../data/totals.ts";
import { HttpServer } from "../net/HttpServer.ts";
import type { Params, Path, Reply } from "../net/wire.ts";
import { type ComRewardType, ViewManager } from "./ViewManager.ts";

export interface SubmitOptions<R> extends TotalsOptions {
  /** "POST" unless given. */
  method?: "GET" | "POST";
  /** Update the model and the view here: the totals are taken, the rewards not yet shown. */
  onReply?: (reply: R) => void;
  /** The request failed or was refused; the queue has shown the toast. */
  onFail?: (code: number) => void;
  /** Called after its success: it is not sent again before this has ended. For what nobody repeats on purpose. */
  rest?: () => Promise<unknown>;
  /** Called last and exactly once, after success or failure. Release buttons and covers here. */
  onEnd?: (isDone: boolean) => void;
}

export interface ClaimOptions<R> extends SubmitOptions<R> {
  /** The reward pop-up, if not the usual one. */
  style?: ComRewardType;
  /** The reward pop-up has closed, or there was nothing to show. */
  onShown?: (reply: R) => void;
}

/** Path and parameters of the requests that have not ended yet, or rest. */
const underWay = new Set<string>();

/**
 * From tap to reward: sends the request, takes the reply's totals, calls `onReply` and shows the rewards. While the same
 * request (path and parameters) is under way it returns false, sends nothing and calls nothing.
 */
export function claim<P extends Path>(path: P, params: Params<P>, options: ClaimOptions<Reply<P>> = {}): boolean {
  return send(path, params, options, (reply, shown) =>
    ViewManager._ins.showGotReward(reply as object, shown, options.style),
  );
}

/** Like `claim` without a reward pop-up: for requests that spend or change something. */
export function submit<P extends Path>(path: P, params: Params<P>, options: SubmitOptions<Reply<P>> = {}): boolean {
  return send(path, params, options, (_, shown) => shown());
}

function send<P extends Path>(
  path: P,
  params: Params<P>,
  options: ClaimOptions<Reply<P>>,
  show: (reply: Reply<P>, shown: () => void) => void,
): boolean {
  // Some prices fall every second.
  const key = path + JSON.stringify({ ...params, price: 0 });
  if (underWay.has(key)) return false;
  underWay.add(key);

  let hasEnded = false;
  const end = (isDone: boolean, callback: () => void) => {
    if (hasEnded) return;
    hasEnded = true;
    // Released first, so that a callback may send the same request again.
    if (isDone && options.rest) options.rest().then(() => underWay.delete(key));
    else underWay.delete(key);
    guard(callback);
    options.onEnd?.(isDone);
  };
  const success = (reply: Reply<P>) => {
    const shown = () => end(true, () => options.onShown?.(reply));
    guard(() => takeTotals(reply as object, options));
    guard(() => options.onReply?.(reply));
    try {
      show(reply, shown);
    } catch (error) {
      shown();
      throw error;
    }
  };
  const failure = (code: number) => {
    rereadIfLost(code);
    end(false, () => options.onFail?.(code));
  };
  if (options.method === "GET") HttpServer._ins.getReq(path, params, success, failure);
  else HttpServer._ins.postReq(path, params, success, failure);
  return true;
}
