/*
 * Sends one GET request and reduces a failed load, a status other than 200 and an unusable body to
 * the same null.
 */
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { clock, type HttpEnding, sendRequest } from "#engine";
import { settings } from "../settings.ts";
import type { StartConfig } from "../wire.ts";

/** Fetches the start configuration, before the sign-in; null on failure. */
export async function getStartConfig(): Promise<StartConfig | null> {
  const address = `${settings.configServer || ServerMsg.path}${ServerMsg.get_config}?time=${Math.floor(clock.now)}`;
  const request = { method: "GET", address, headers: {}, timeoutMs: 10_000 } as const;
  const ending = await new Promise<HttpEnding>((resolve) => sendRequest(request, resolve));
  return ending.kind === "load" && ending.status === 200 ? read(ending.body) : null;
}

function read(body: string): StartConfig | null {
  try {
    const { errcode, data } = JSON.parse(body);
    // A nonzero errcode fails even with status 200.
    return errcode === 0 && data ? data : null;
  } catch {
    // Reached by text that is no JSON, and by a body of `null`, which parses but has no fields to
    // take.
    return null;
  }
}
