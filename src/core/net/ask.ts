import { RequestFailed } from "./failures.ts";
import { HttpServer } from "./HttpServer.ts";
import type { Params, Path, Reply } from "./wire.ts";

/** Sends a request in an async flow. A failure is thrown as `RequestFailed`. */
export const ask = <P extends Path>(path: P, params: Params<P>, method: "GET" | "POST" = "GET") =>
  new Promise<Reply<P>>((resolve, reject) => {
    const fail = (code: number) => reject(new RequestFailed(code));
    if (method === "GET") HttpServer._ins.getReq(path, params, resolve, fail);
    else HttpServer._ins.postReq(path, params, resolve, fail);
  });
