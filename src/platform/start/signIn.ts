import type { LoginParams } from "#core/data/wire.ts";
import { ask } from "#core/net/ask.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";

/** What a browser signs in with: it has no host that knows more of the player. */
export const browserForm = (account: string): LoginParams => ({
  user_id: account,
  token: "",
  language: Global.language,
});

/** Asks the server for the player's town. */
export const signIn = (form: LoginParams) => ask(ServerMsg.user_login, form, "POST");
