import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { clock, sendRequest } from "#engine";
import { settings } from "../settings.ts";
import type { StartConfig } from "../wire.ts";

/** Fetches the start configuration, before the sign-in; null on failure. */
export function getStartConfig(told: (config: StartConfig | null) => void) {
  const address = `${settings.configServer || ServerMsg.path}${ServerMsg.get_config}?time=${Math.floor(clock.now)}`;
  sendRequest({ method: "GET", address, headers: {}, timeoutMs: 10_000 }, (ending) =>
    told(ending.kind === "load" && ending.status === 200 ? read(ending.body) : null),
  );
}

function read(body: string): StartConfig | null {
  try {
    const { errcode, data } = JSON.parse(body);
    return errcode === 0 && data ? data : null;
  } catch {
    return null;
  }
}
