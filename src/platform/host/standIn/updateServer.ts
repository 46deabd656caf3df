/*
 * Answers an update client's requests from a plan and an address alone, without a network. A
 * manifest request gets the packaged version or a newer one that lists four generated files with
 * their sizes and MD5 sums; other requests get a file's text. Each plan spoils a different stage:
 * the connection, the manifest, a path in it, or the last file.
 */
import { version } from "../../../../package.json";
import type { Project } from "../../update/manifests.ts";
import { md5 } from "./md5.ts";

export const updatePlans = ["same", "newer", "down", "silent", "rubbish", "unsafe", "damaged", "breaks"] as const;
/** The update server's content and failure mode. */
export type UpdatePlan = (typeof updatePlans)[number];

export const updateServer = "https://update.invalid/";

/** The version shipped with the app. */
export const packaged: Project = { version, packageUrl: updateServer, assets: {} };

const names = ["news/1.txt", "news/2.txt", "news/3.txt", "news/4.txt"];
/**
 * Content depends on the name alone, so the manifest and the download agree: "news/1.txt" and its
 * line break are 11 bytes, giving 22000 in all.
 */
const contentOf = (name: string) => `${name}\n`.repeat(2000);

function describe(plan: UpdatePlan): Project {
  // The extra path points outside the download folder, to see how the client treats such an entry.
  const assets = (plan === "unsafe" ? [...names, "../outside.txt"] : names).map((name) => {
    const bytes = new TextEncoder().encode(contentOf(name));
    return [name, { md5: md5(bytes), size: bytes.length }];
  });
  // Appending a part makes the version newer: 1.2.0 becomes 1.2.0.1.
  return { ...packaged, version: `${version}.1`, assets: Object.fromEntries(assets) };
}

/**
 * A stand-in for the update server: returns a URL's text and its delay in milliseconds. Null is a broken connection.
 */
export function askUpdateServer(plan: UpdatePlan, address: string): [text: string | null, ms: number] {
  if (plan === "down") return [null, 100];
  // An infinite delay stands for an answer that never comes.
  if (plan === "silent") return [null, Infinity];
  if (plan === "rubbish") return ["<html>Welcome to our network</html>", 100];
  if (address.endsWith(".manifest")) return [JSON.stringify(plan === "same" ? packaged : describe(plan)), 100];
  const index = names.findIndex((name) => address.endsWith(name));
  const text = contentOf(names[index] ?? "");
  // Upper case keeps the byte count, so a check of the size passes and only the MD5 differs.
  const last = { damaged: text.toUpperCase(), breaks: null };
  // Only the last file is spoilt, so the failure comes when the other three can already have
  // arrived.
  const isSpoilt = index === names.length - 1 && (plan === "damaged" || plan === "breaks");
  // The files take 500, 1000, 1500 and 2000 ms, which makes progress visible.
  return [isSpoilt ? last[plan] : text, 500 * (index + 1)];
}
