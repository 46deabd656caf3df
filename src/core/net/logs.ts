import { LoginData } from "../state/LoginData.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { HttpServer } from "./HttpServer.ts";
import { unasked } from "./unasked.ts";

/** A client error as it is reported to the server. */
export interface ClientErrorReport {
  /** One of the fixed categories, such as "请求错误". */
  type?: string;
  msg?: string;
  /** The path of a failed request, or the file that did not load. */
  url?: string;
  error?: string;
  file?: string;
  line?: number;
  column?: number;
  id?: string;
  key?: string;
  totalPaid?: number;
  product?: string;
}

/** Reports a fault. Callers that may report often must limit their rate. */
export function errorLogNew(report: ClientErrorReport) {
  // A failing log request must not be logged: that would loop.
  if (report.url === ServerMsg.user_log_no_auth) return;
  const params = secretless(report);
  unasked(() => HttpServer._ins.postReq(ServerMsg.user_log_no_auth, { action: "前端日志", params }));
}

/** Sends an analytics event. */
export function tgaLog(event: string, params: object) {
  unasked(() => HttpServer._ins.postReq(ServerMsg.player_tga_log, { event, params: secretless(params) }));
}

/** Removes the login token from a message. */
function secretless(params: object) {
  const text = JSON.stringify(params);
  return LoginData.token ? text.replaceAll(LoginData.token, "***") : text;
}
