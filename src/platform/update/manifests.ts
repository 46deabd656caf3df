export interface Asset {
  md5: string;
  /** In bytes. */
  size: number;
}

/** All files of one version of the game. */
export interface Project {
  version: string;
  /** The base URL; each version is in a folder of its name. */
  packageUrl: string;
  /** By the path inside of the version's folder. */
  assets: Record<string, Asset>;
}

/** The version that a manifest names; null for an invalid manifest. */
export function readVersion(text: string | null): string | null {
  const { version } = parse(text);
  return typeof version === "string" && /^\d{1,9}(\.\d{1,9})*$/.test(version) ? version : null;
}

/** Also null when a single file entry is invalid: a version is taken whole or not at all. */
export function readProject(text: string | null): Project | null {
  const version = readVersion(text);
  const { packageUrl, assets } = parse(text);
  const isWhole = typeof packageUrl === "string" && isSafe(packageUrl) && areAssets(assets);
  return version && isWhole ? { version, packageUrl, assets } : null;
}

/** Downloads become part of the game, so they must be safe from tampering in transit. */
export const isSafe = (address: string) => address.startsWith("https://");

/** Only plain names, which cannot leave the folder or overwrite the manifests. */
const isInside = (path: string) =>
  path.split("/").every((name) => /^[\w@ .-]+$/.test(name) && !/^\.+$/.test(name)) && !/^[^/]*\.manifest$/i.test(path);

const areAssets = (assets: unknown): assets is Project["assets"] =>
  typeof assets === "object" &&
  assets !== null &&
  Object.entries(assets).every(([path, asset]) => isInside(path) && isAsset(asset));

const isAsset = (asset: Partial<Asset> | null) =>
  /^[0-9a-f]{32}$/.test(asset?.md5 ?? "") && Number.isSafeInteger(asset?.size) && (asset?.size ?? -1) >= 0;

function parse(text: string | null): { version?: unknown; packageUrl?: unknown; assets?: unknown } {
  try {
    return JSON.parse(text ?? "") ?? {};
  } catch {
    return {};
  }
}

/** Below 0 when the first version is older. Unlike in `core/utils/start.ts`, 1.2 is older than 1.2.0. */
export function compareVersion(one: string, other: string): number {
  const [left, right] = [one, other].map((version) => version.split(".").map(Number));
  for (const [place, part] of left!.entries()) {
    const difference = part - (right![place] ?? 0);
    if (difference) return difference;
  }
  return right!.length > left!.length ? -1 : 0;
}
