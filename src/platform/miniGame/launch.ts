import type { Launch } from "../host/MiniGameHost.ts";

/** The keys that our own links and those of the host's adverts carry. */
const known = [
  ...["path", "uid", "shareCode", "shareType", "channel"],
  ...["clue_token", "ad_id", "creative_id", "adid", "creativeid", "creativetype", "clickid"],
];

/** Parses a launch link. Anybody can write links, so unknown keys and malformed values are dropped. */
export function readQuery(launch: Launch | undefined): Record<string, string> {
  const entries = known.map((key) => [key, launch?.query?.[key]] as const);
  return Object.fromEntries(entries.filter((entry): entry is [string, string] => isPlain(entry[1])));
}

const isPlain = (value: unknown) => typeof value === "string" && /^[\x21-\x7e]{1,200}$/.test(value);

/** Where the player came from: the link's channel, or else the host's scene. */
export const readChannel = (launch: Launch | undefined) => readQuery(launch).path ?? String(launch?.scene ?? "");
