/** The game in a browser page, with a clock that is stepped by hand. Only `runFrame` draws. */
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { getLanguage } from "#core/utils/start.ts";
import { clock, host, track } from "#engine";
import { startBrowser } from "#engine/host/browser.ts";
import { Player } from "../../test/driver/Player.ts";
import { startTime } from "../../test/driver/startTime.ts";
import { type Backstage, listWays, type Views } from "../../test/driver/ways.ts";
import type { Bridge, PlayingPage, WayEntry } from "./bridge.ts";

const bridge = window as unknown as Bridge & { playing: PlayingPage };
const files = import.meta.glob<Views>("/test/*/**/{views,*.views}.ts", { import: "views", eager: true });

const channel = new MessageChannel();
export const nextTask = () =>
  new Promise((resolve) => {
    channel.port1.onmessage = resolve;
    channel.port2.postMessage(null);
  });

const frameCallbacks: FrameRequestCallback[] = [];
window.requestAnimationFrame = (callback) => frameCallbacks.push(callback);

let frameTime = 0;

/** Runs and draws one frame of the engine, in which so many milliseconds pass. */
export function runFrame(ms: number) {
  frameTime += ms;
  for (const callback of frameCallbacks.splice(0)) callback(frameTime);
}

// The server goes by the client's clock.
const send = window.fetch.bind(window);
window.fetch = async (address, init) => {
  if (init?.method) await bridge.setTime(clock.now);
  return send(address, init);
};

export const wayOf = ({ file, index }: WayEntry) => listWays(files[file]!)[index]!;

export const backstage: Backstage = {
  prepare: () => bridge.prepare(clock.now, LoginData.token, Global.language),
  isConnected: () => bridge.isConnected(),
  happen: () => bridge.happen(clock.now),
};

bridge.playing = {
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
    await i18n.init(getLanguage());
    const { startGame } = await import("../../src/app/game.ts");
    await startGame(address, account);
    await new Player(nextTask).arrive();
  },
};
