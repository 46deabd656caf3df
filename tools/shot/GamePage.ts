import type { Browser, Page } from "playwright-core";
import { createServer, type ViteDevServer } from "vite";
import { startTime } from "../../test/driver/startTime.ts";
import type { TestServer } from "../../test/driver/TestServer.ts";
import type { Way } from "../../test/driver/ways.ts";
import { textTables } from "../textTables.ts";
import type { Bridge, PlayingPage, WayEntry } from "./bridge.ts";

declare const playing: PlayingPage;

const uid = 1001;

/** Loads the server and the ways, which need the project's plug-ins. */
export const openModules = () =>
  createServer({
    configFile: false,
    logLevel: "error",
    publicDir: false,
    plugins: [textTables()],
    optimizeDeps: { noDiscovery: true },
    server: { middlewareMode: true, ws: false, watch: null },
  });

/** A name is a view's, a folder's ("games") or a file's ("games/slingshot" for `slingshot.views.ts`). */
export function chooseWays(ways: WayEntry[], name: string) {
  const found = ways.filter(
    ({ view, file }) => view === name || ["/", "."].some((end) => file.startsWith(`/test/${name}${end}`)),
  );
  if (!found.length) throw new Error(`No views.ts in "test" has a way to "${name}".`);
  return found;
}

/** One browser page with the game in it, and the server that it plays against. */
export class GamePage {
  page!: Page;
  private server?: TestServer;
  private now = startTime;
  private way: Way = {};
  private problems: string[] = [];

  constructor(
    private screen: { language: string; width: number; height: number },
    private modules: ViteDevServer,
  ) {}

  /** Loads the page, and returns all ways that it knows. */
  async load(browser: Browser, site: string): Promise<WayEntry[]> {
    const { language, ...viewport } = this.screen;
    const page = (this.page = await browser.newPage({ viewport }));
    page.on("pageerror", (error) => this.problems.push(`script error: ${error.stack}`));
    page.on("console", (message) => {
      const [type, text] = [message.type(), message.text()];
      // Every way replaces the server, which breaks the push channel.
      if (text.startsWith("WebSocket")) return;
      if (type === "error" || (type === "warning" && text.includes("error"))) this.problems.push(`${type}: ${text}`);
    });
    for (const [name, call] of Object.entries(this.bridge)) await page.exposeFunction(name, call);
    await page.addInitScript(`localStorage.language = "${language}"`);
    await page.goto(site);
    if (this.problems.length) throw new Error(this.problems.join("\n"));
    return page.evaluate(() => playing.list());
  }

  async start() {
    const address = await this.bridge.prepare(startTime, `${uid}-first`, this.screen.language);
    await this.page.evaluate(([address, account]) => playing.start(address, account), [address, String(uid)] as const);
  }

  /** Calls a function of the page that follows a way; the problems of page and server are added to its own. */
  async follow<Reply extends { problems: string[] }>(entry: WayEntry, inPage: (entry: WayEntry) => Promise<Reply>) {
    this.way = entry.usesServer ? await this.loadWay(entry) : {};
    const reply = await this.page.evaluate(inPage, entry);
    this.way = {};
    return { ...reply, problems: [...this.problems.splice(0), ...reply.problems] };
  }

  async close() {
    await this.server?.stop();
  }

  private async loadWay({ file, index }: WayEntry): Promise<Way> {
    await this.modules.ssrLoadModule("/test/setup.ts");
    const { listWays } = await this.modules.ssrLoadModule("/test/driver/ways.ts");
    return listWays((await this.modules.ssrLoadModule(file)).views)[index];
  }

  private bridge: Bridge = {
    setTime: async (now) => {
      this.now = now;
    },
    prepare: async (now, token, language) => {
      await this.close();
      this.now = now;
      const { TestServer } = await this.modules.ssrLoadModule("/test/driver/TestServer.ts");
      const onFault = (error: Error) => this.problems.push(`server error: ${error.stack}`);
      const server: TestServer = (this.server = new TestServer(() => this.now, onFault));
      server.prepare(this.way, uid, token, language);
      return server.start();
    },
    isConnected: async () => Boolean(this.server?.isPresent(uid)),
    happen: async (now) => {
      this.now = now;
      this.server?.game.visit(uid, (visit) => this.way.happens?.(visit));
    },
  };
}
