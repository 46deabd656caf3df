import { mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { Button, clock, faults, host, isWaiting, type Node, overlap, stage, type Vec2 } from "#engine";
import { type PictureManifest, setPictureManifest } from "#engine/draw/pictures.ts";
import { reachableAt, touchEnd, touchStart } from "#engine/input/touch.ts";
import { GameServer } from "../server/web/server.ts";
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

  /** Fails on script errors that the journey has not taken out of `faults`. */
  async stop() {
    await this.server.stop();
    rmSync(this.folder, { recursive: true });
    if (this.faults.length) throw this.faults[0];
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

  /** Taps a node as a finger would: only where it is seen, can be used, and nothing covers it. */
  async tap(target: string | Node) {
    const node = typeof target === "string" ? await this.until(() => this.find(target)) : target;
    await this.play(0.5);
    // What is still to slide in is waited for.
    const patience = middleOf(node) ? 0 : 50;
    for (let tries = 0; tries < patience && obstacleTo(node); tries++) await this.play(0.1);
    const obstacle = obstacleTo(node);
    if (obstacle) throw new Error(`${node.name} cannot be tapped: ${obstacle}`);
    const place = middleOf(node)!;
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

/** The middle of as much of a node as is on the screen. */
function middleOf({ activeInTree, worldBox: box }: Node): Vec2 | null {
  if (!activeInTree || !overlap(box, stage.root.box)) return null;
  const middle = (from: number, length: number, end: number) => (Math.max(from, 0) + Math.min(from + length, end)) / 2;
  return { x: middle(box.x, box.width, stage.width), y: middle(box.y, box.height, stage.height) };
}

function obstacleTo(node: Node): string | null {
  const place = middleOf(node);
  if (!place) return "it is not on the screen";
  for (let at: Node | null = node; at; at = at.parent) if (at.opacity <= 0) return "it cannot be seen";
  // Who only watches hears covered fingers too.
  const reached = reachableAt(place).flatMap((follower) => (follower.listener.watch ? [] : follower.node));
  const taker = reached.find((other) => node.contains(other));
  if (!taker) return `${reached[0]?.name ?? "nothing"} takes the finger`;
  return taker.getComponent(Button)?.interactable === false ? "it is switched off" : null;
}

function follows(node: Node, names: string[]): boolean {
  let at = names.length - 1;
  for (let step: Node | null = node; step && at >= 0; step = step.parent) if (step.name === names[at]) at--;
  return at < 0;
}
