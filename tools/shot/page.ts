/** The game in a browser page, with a clock that is stepped by hand. Only the frames that are shot get drawn. */
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { getLanguage } from "#core/utils/start.ts";
import { clock, host, Skeleton, Sprite, track } from "#engine";
import { hasPicture } from "#engine/draw/pictures.ts";
import { startBrowser } from "#engine/host/browser.ts";
import { Player } from "../../test/driver/Player.ts";
import { brokenTexts, shownNodes } from "../../test/driver/screen.ts";
import { startTime } from "../../test/driver/startTime.ts";
import { follow, leave, listWays, type Views } from "../../test/driver/ways.ts";
import type { Bridge, ShotPage } from "./bridge.ts";

const bridge = window as unknown as Bridge & { shot: ShotPage };
const files = import.meta.glob<Views>("/test/*/**/{views,*.views}.ts", { import: "views", eager: true });

const channel = new MessageChannel();
const game = new Player(
  () =>
    new Promise((resolve) => {
      channel.port1.onmessage = resolve;
      channel.port2.postMessage(null);
    }),
);

const frameCallbacks: FrameRequestCallback[] = [];
window.requestAnimationFrame = (callback) => frameCallbacks.push(callback);

function draw() {
  for (const callback of frameCallbacks.splice(0)) callback(0);
  return document.querySelector("canvas")!.toDataURL("image/jpeg", 0.95);
}

// The server goes by the client's clock.
const send = window.fetch.bind(window);
window.fetch = async (address, init) => {
  if (init?.method) await bridge.setTime(clock.now);
  return send(address, init);
};

let skeletonFiles: Record<string, string> = {};

const missingPictures = () =>
  shownNodes().flatMap((node) => {
    const [picture, skeleton] = [node.getComponent(Sprite)?.src, node.getComponent(Skeleton)?.src];
    if (picture && !hasPicture(picture)) return `missing picture: ${picture}`;
    return skeleton && !skeletonFiles[skeleton] ? `missing skeleton: ${skeleton}` : [];
  });

bridge.shot = {
  list: () =>
    Object.entries(files).flatMap(([file, views]) =>
      listWays(views).map(({ view, title, prepare, happens }, index) => {
        return { file, index, view, title, usesServer: Boolean(prepare ?? happens) };
      }),
    ),

  async start(address, account) {
    clock.now = startTime;
    await startBrowser(document.body);
    const { openSocket } = host;
    // Frames pass so quickly that a socket would take seconds of the game's time to open.
    host.openSocket = (url, events) => {
      let settled = () => {};
      track(new Promise<void>((resolve) => (settled = resolve)));
      const after = (listener: () => void) => () => {
        settled();
        listener();
      };
      return openSocket(url, { ...events, onOpen: after(events.onOpen), onClose: after(events.onClose) });
    };
    host.loadSound = async () => () => ({ setVolume() {}, stop() {} });
    skeletonFiles = (await host.loadJson("skeletons.json")) as Record<string, string>;
    await i18n.init(getLanguage());
    const { startGame } = await import("../../src/app/game.ts");
    await startGame(address, account);
    await game.arrive();
  },

  async take({ file, index }) {
    const way = listWays(files[file]!)[index]!;
    const problems: string[] = [];
    await follow(game, way, {
      prepare: () => bridge.prepare(clock.now, LoginData.token, Global.language),
      isConnected: () => bridge.isConnected(),
      happen: () => bridge.happen(clock.now),
    }).catch((error: Error) => problems.push(`not reached: ${error.message}`));
    problems.push(...missingPictures(), ...brokenTexts().map((text) => `broken text: ${text}`));
    const picture = draw();
    await leave(game, way.view);
    return { picture, problems };
  },
};
