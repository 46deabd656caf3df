import type { UnlockRow } from "#core/data/wire.ts";
import { hubRecord } from "../../battle/explore/hub.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { PlayerState } from "../../core/state.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import { previewCount, type Unlock, unlocks } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    unlocks: { opened: string[]; energySpent: number };
  }
}

/** Prestige opens most things, energy spent on the board the rest. */
const reached = ({ bag, unlocks }: PlayerState, { energy }: Unlock) =>
  energy === undefined ? (bag.prestige ?? 0) : unlocks.energySpent;

function rowOf(player: PlayerState, unlock: Unlock): UnlockRow {
  const need = unlock.energy ?? unlock.prestige ?? 0;
  const current = reached(player, unlock);
  return {
    system: unlock.system,
    name: unlock.name,
    systemDes: unlock.about,
    // The client knows by this text that prestige is needed, and shows it nowhere.
    des: unlock.energy === undefined ? "#声望解锁" : "",
    desParams: [need],
    current,
    canUnlock: flagOf(current >= need),
  };
}

/** The locked features that can be opened, and the next few that wait for prestige or energy. */
function running(player: PlayerState) {
  const locked = unlocks.filter(({ system }) => !hasUnlocked(player, system));
  const later = locked.filter(({ prestige = 0 }) => prestige > (player.bag.prestige ?? 0)).slice(previewCount);
  const isLater = (one: Unlock) => later.includes(one) && !hasUnlocked(player, one.listedWith ?? "");
  return locked
    .filter((one) => !isLater(one) && (one.listedFrom ?? 0) <= player.unlocks.energySpent)
    .map((one) => rowOf(player, one));
}

export const systemUnlock = (player: PlayerState) => ({ unlocked: player.unlocks.opened, running: running(player) });

/** Opens a feature whose condition is met. */
export function unlock(player: PlayerState, system: string) {
  const row = systemUnlock(player).running.find((one) => one.system === system);
  if (!row?.canUnlock) throw new Refusal("ui_pets435");
  player.unlocks.opened.push(system);
}

const lockMarks = ["pet", "card", "goOut", "guild", "merge"];

/** Which features are open, and which are listed as locked. */
export const unlocking = {
  player: {
    unlocks: () => ({ opened: [], energySpent: 0 }),
  },

  login: (visit) => ({
    systemUnlock: systemUnlock(visit.player),
    mainSystemUnlock: Object.fromEntries(
      unlocks.filter(({ system }) => lockMarks.includes(system)).map(({ system, prestige = 0 }) => [system, prestige]),
    ),
  }),

  townsperson: ({ player }) => {
    // All of them have pets, which others may ask for.
    const hasOpened = ({ system, prestige = 0 }: Unlock) => system === "pet" || prestige <= (player.bag.prestige ?? 0);
    const opened = unlocks.filter(hasOpened);
    player.unlocks.opened = opened.map(({ system }) => system);
  },

  settled: ({ player }) => {
    player.unlocks.opened = unlocks
      .filter((one) => ["newGoal", "goOut"].includes(one.system) || rowOf(player, one).canUnlock)
      .map(({ system }) => system);
  },

  veteran: (visit) => {
    const { player } = visit;
    player.unlocks.opened = unlocks.map(({ system }) => system);
    player.unlocks.energySpent = Math.max(...unlocks.map(({ energy = 0 }) => energy));
  },

  deed: (visit, deed, count) => {
    const { player } = visit;
    const isEnergy = deed === "spend:energy";
    if (!isEnergy && deed !== "gain:prestige") return;
    if (isEnergy) player.unlocks.energySpent += count;
    for (const unlock of unlocks) {
      const need = isEnergy ? unlock.energy : unlock.prestige;
      const now = reached(player, unlock);
      if (need && now >= need && now - count < need) visit.push("systemUnlock", `${unlock.system}_${unlock.name}`);
    }
  },

  handlers: {
    // A request that is repeated after a lost reply succeeds too, or the client would keep the feature locked.
    "/system-unlock/unlock": (visit, { system = "" }) => {
      const { player } = visit;
      if (!hasUnlocked(player, system)) unlock(player, system);
      return { systemUnlock: systemUnlock(player), ...hubRecord(visit) };
    },
  },
} satisfies Feature;
