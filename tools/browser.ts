/** Finds a Chromium. Run as a script, it installs one if there is none. */
import { execFileSync, execSync } from "node:child_process";
import { existsSync } from "node:fs";
import { pathToFileURL } from "node:url";
import { chromium } from "playwright-core";

const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome", "msedge"];

/**
 * A browser named by `CHROMIUM` wins and is taken without checking that it exists. Otherwise the
 * folders of `PATH` come first, then the usual places of installation, and last the one where
 * Playwright puts its own.
 */
function findBrowser(): string | null {
  const { CHROMIUM, PATH = "" } = process.env;
  if (CHROMIUM) return CHROMIUM;
  const folders = PATH.split(process.platform === "win32" ? ";" : ":");
  const places = [
    ...folders.flatMap((folder) => names.map((name) => `${folder}/${name}`)),
    "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
    "C:/Program Files/Google/Chrome/Application/chrome.exe",
    "C:/Program Files (x86)/Microsoft/Edge/Application/msedge.exe",
    chromium.executablePath(),
  ];
  // The names carry no ending, so a second look adds ".exe": for "chrome" in a folder of `PATH`,
  // "chrome.exe" counts too. The path is returned without the ending.
  return places.find((place) => existsSync(place) || existsSync(`${place}.exe`)) ?? null;
}

/** Starts the browser for the tests and the bench; it renders without a graphics card. */
export function launchBrowser() {
  const executablePath = findBrowser();
  if (!executablePath)
    throw new Error('No Chromium was found. Install one, or set CHROMIUM to its file ("npm test" does it).');
  return chromium.launch({
    executablePath,
    args: [
      "--use-gl=angle",
      "--use-angle=swiftshader",
      "--enable-unsafe-swiftshader",
      "--disable-background-networking",
    ],
  });
}

function install() {
  // `getuid` doesn't exist on Windows, where the comparison is then simply false. Installing by
  // apt needs root; everyone else gets Playwright's own download, whose relative path requires
  // starting in the project's folder.
  const isDebian = process.getuid?.() === 0 && existsSync("/usr/bin/apt-get");
  if (isDebian)
    execSync("apt-get update -qq && apt-get install -yqq chromium", { stdio: ["ignore", "ignore", "inherit"] });
  else
    execFileSync(process.execPath, ["node_modules/playwright-core/cli.js", "install", "chromium"], {
      stdio: "inherit",
    });
}

// Importing this module never installs anything: that happens only when it is the script Node was
// started with, and no browser was found.
if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href && !findBrowser()) install();
