import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { clock, faults, host, isWaiting, type Node, stage } from "#engine";
import { type PictureManifest, setPictureManifest } from "#engine/pictures.ts";
import { reachableAt, touchEnd, touchStart } from "#engine/touch.ts";
import { GameServer } from "../server/server.ts";
import { startGame } from "../src/app/game.ts";

/** Plays the whole client without a screen against a server of its own, with a clock that stands still between steps. */
export class Game {
  readonly faults: unknown[] = [];
  private folder = mkdtempSync(join(tmpdir(), "game-"));
  readonly server = new GameServer({
    port: 0,
    data: this.folder,
    seed: 1,
    time: () => clock.now,
    onFault: (error) => this.faults.push(error),
  });

  async start(account: string) {
    faults.report = (error) => this.faults.push(error);
    host.loadJson = async (file) => JSON.parse(readFileSync(join("assets", file), "utf8"));
    setPictureManifest((await host.loadJson("pictures.json")) as PictureManifest);
    await startGame(await this.server.start(), account);
    await this.settle();
  }

  async stop() {
    await this.server.stop();
    rmSync(this.folder, { recursive: true });
  }

  /** Lets time pass, frame by frame; what is loaded or requested meanwhile takes none of it. */
  async play(seconds: number) {
    for (let left = seconds; left > 0; left -= 1 / 30) {
      await this.settle();
      clock.step(1000 / 30);
    }
    await this.settle();
  }

  async settle() {
    do await new Promise((resolve) => setTimeout(resolve));
    while (isWaiting());
  }

  /** Plays on until `ready` answers something. */
  async until<T>(ready: () => T | null | undefined | false, seconds = 10): Promise<T> {
    for (let passed = 0; passed <= seconds; passed += 0.1) {
      const found = ready();
      if (found) return found;
      await this.play(0.1);
    }
    throw new Error(`Waited ${seconds} s in vain for ${ready}. On the stage: ${this.shown()}`);
  }

  /** The front node whose path of names ends like this, such as "ComAlert/BtnConfirm"; names in between may be left out. */
  find(path: string): Node | null {
    const names = path.split("/");
    const nodes = [...stage.root.walk()].filter((node) => node.activeInTree && node.name === names.at(-1));
    return nodes.reverse().find((node) => follows(node, names)) ?? null;
  }

  /** Taps a node as a finger would: only where it is seen and nothing covers it. */
  async tap(target: string | Node) {
    const node = typeof target === "string" ? await this.until(() => this.find(target)) : target;
    await this.play(0.5);
    const { x, y, width, height } = node.worldBox;
    const place = { x: x + width / 2, y: y + height / 2 };
    const reached = reachableAt(place).map((follower) => follower.node);
    if (!reached.some((other) => node.contains(other) || other === node)) {
      throw new Error(`${node.name} cannot be tapped: ${reached[0]?.name ?? "nothing"} takes the finger`);
    }
    touchStart(1, place);
    clock.step(30);
    touchEnd(1, place);
    await this.play(0.3);
  }

  private shown() {
    return [...stage.root.walk()]
      .filter((node) => node.activeInTree && node.name)
      .map((node) => node.name)
      .join(" ");
  }
}

function follows(node: Node, names: string[]): boolean {
  let at = names.length - 1;
  for (let step: Node | null = node; step && at >= 0; step = step.parent) if (step.name === names[at]) at--;
  return at < 0;
}
