/*
 * Directs a scripted scene in which two visitors walk to the first shop and chat. The constructor
 * blocks touches and starts `play`, which moves both along `guideRolePoints` and then hands them
 * to the normal shop routine. `end` releases the player, whether the first visitor comes out or
 * the time limit strikes first.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, guard, instantiate } from "#engine";
import type { IslandRole } from "./IslandRole.tsx";
import { IslandRoleChat } from "./IslandRoleChat.tsx";
import type { IslandRoleManager } from "./IslandRoleManager.ts";
import { usualPace } from "./Walker.tsx";

const start = { x: -398, y: -280 };
const guideRolePoints = [
  { x: -340.723, y: -268.263 },
  { x: -305.5, y: -252.5 },
  { x: -178, y: -191 },
  { x: -271.5, y: -139.5 },
  { x: -198.5, y: -108.5 },
];
const guideRoleChats = ["guide_ani4", "guide_ani5", "guide_ani6", "guide_ani7", "guide_ani8"] as const;
const guideRoleSpeed = 120;
const runningSpeed = 300;
const shop = 1;
/** The scene's time limit, in milliseconds. */
const longest = 20_000;

/** A new player's first two visitors, who talk on their way to the shop. Touches are blocked until one comes out. */
export class GuideRoles {
  private chats = new Map<IslandRole, IslandRoleChat>();
  /**
   * A copy, because `guideRoleChat` takes lines off its front. They go to whoever speaks next, not
   * to a fixed visitor.
   */
  private lines = [...guideRoleChats];
  private isOver = false;
  private limit = clock.after(longest, () => this.end());
  /** A tap makes them run. */
  private taps = { watch: true, start: () => this.run() };

  constructor(private roles: IslandRoleManager) {
    UIView._ins.guideBlock.active = true;
    UIView._ins.guideBlock.onTouch(this.taps);
    guard(() => this.play());
  }

  private async play() {
    const first = this.createGuideRole(1);
    const second = this.createGuideRole(2);
    // Set once the role exists, since `initRole` clears `onOut`.
    first.onOut = () => this.end();
    await walk(first, 1);
    this.guideRoleChat(second);
    await Promise.all([this.goShopping(first, [2, 3, 4]), this.goShopping(second, [0, 1, 2, 3, 4])]);
  }

  /** Lets the player go on; a second call does nothing. */
  end() {
    if (this.isOver) return;
    this.isOver = true;
    clock.cancel(this.limit);
    // Only the chats go; the visitors walk on, which is why `guideRoleChat` checks `isOver` before
    // it shows anything.
    for (const chat of this.chats.values()) chat.node.destroy();
    UIView._ins.guideBlock.active = false;
    UIView._ins.guideBlock.offTouch(this.taps);
    EventCenter.dispatchEvent(EventConst.GuideVisitorAnimationEnd);
  }

  private run() {
    // Roles that have reached the shop are back at `usualPace` and stay so, and a second tap
    // doesn't add speed.
    for (const role of this.chats.keys()) if (role.pace === guideRoleSpeed) role.pace = runningSpeed;
  }

  private createGuideRole(color: number) {
    // `waits` makes the role count as having arrived at the shop, so `intoGate` later knows which
    // gate to take while the scene does the walking.
    const role = this.roles.addRole({ path: [shop], color, at: start, waits: true });
    const chat = instantiate(IslandRoleChat);
    chat.speaker = role;
    this.roles.ground.nodeMaps.get("effectNode")?.add(chat.node);
    this.chats.set(role, chat);
    role.pace = guideRoleSpeed;
    return role;
  }

  private async goShopping(role: IslandRole, points: number[]) {
    for (const point of points) {
      await walk(role, point);
      if (point === 2) this.guideRoleChat(role);
    }
    role.pace = usualPace;
    role.intoGate();
    EventCenter.dispatchEvent(EventConst.IslandFollowStop);
  }

  private guideRoleChat(role: IslandRole) {
    const line = this.lines.shift();
    if (line && !this.isOver) this.chats.get(role)?.showChat(i18n.t(line));
  }
}

/**
 * The promise stays open if the walk never arrives; the time limit then still frees the player.
 */
const walk = (role: IslandRole, point: number) =>
  new Promise<void>((arrived) => role.walkTo(guideRolePoints[point]!, arrived));
