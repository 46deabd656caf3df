import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { Investment } from "../wire.ts";

/** Reads the investment again and stores it. After a failed claim this tells whether the server has paid after all. */
export function rereadInvest(then: (invest: Investment) => void) {
  HttpServer._ins.getReq(ServerMsg.invest_show, {}, (invest) => {
    LoginData.invest = invest;
    then(invest);
  });
}
