import type { Head } from "#core/data/wire.ts";
import { headOf } from "../../core/directory.ts";
import { type News, newsEntry, sendNews } from "../../core/news.ts";
import { noteDeed } from "../../core/presence.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { type Mischief, spoil } from "../../town/trouble.ts";
import { shopPlan } from "../../town/values.ts";
import { workingIsland } from "../../town/visit.ts";
import { addHostility } from "./enemies.ts";
import { hostility, keptIncidents } from "./tables.ts";

/** A raid on a town, by a player or a townsperson. */
export interface Attempt {
  victim: Visit;
  culprit: Head;
  /** When it happened, if not now. */
  at?: number;
}

const nextMsgId = ({ player }: Visit) => (player.raids.incidents.at(-1)?.msgId ?? 0) + 1;

/** Sends the news, and keeps it for the notice's details. */
function report({ victim, culprit, at = victim.now }: Attempt, told: Omit<News, "from">) {
  noteDeed(victim, culprit.uid, at);
  if (isTownsperson(victim.player.uid)) return;
  const { raids } = victim.player;
  const news = { ...told, from: culprit, at };
  const incident = { msgId: nextMsgId(victim), entry: newsEntry(victim, news) };
  raids.incidents = [...raids.incidents, incident].slice(-keptIncidents);
  sendNews(victim, news);
}

const shopName = ({ player }: Visit, { islandId, buildId }: { islandId: number; buildId: number }) =>
  shopPlan(player.town.islands[islandId - 1]!, buildId).name;

/** Damages a building. Returns which; null when there was nothing left to damage in this way. */
export function damage(attempt: Attempt, kind: Exclude<Mischief, "ad">) {
  const { victim, culprit, at } = attempt;
  const hit = spoil(victim, culprit, kind, nextMsgId(victim), at);
  if (!hit) return null;
  const enemy = addHostility(victim, culprit.uid, hostility.attack);
  enemy.hurtMeCnt++;
  enemy.attackCnt++;
  enemy.attackGold += hit.lost + hit.fixGold;
  if (kind === "fire") {
    const key = shopName(victim, hit);
    enemy.lastHurt = { type: "fire", params: [culprit.name, key] };
    report(attempt, {
      content: hit.isOver ? "raid_burnt" : "ui_msg3",
      params: [{ key }],
      harm: "attack",
      loss: hit.lost,
    });
  } else {
    enemy.lastHurt = { type: kind === "leak" ? "water" : "rubbish", params: [culprit.name] };
    const leaked = hit.isOver ? "raid_leaked" : "ui_msg5";
    report(attempt, { content: kind === "leak" ? leaked : "ui_msg4", harm: "attack", loss: hit.lost });
  }
  return hit;
}

/** Pastes an advert that lures visitors away. Returns false when every shop has one already. */
export function paste(attempt: Attempt, visitors: number): boolean {
  const { victim, culprit } = attempt;
  const hit = spoil(victim, culprit, "ad", nextMsgId(victim));
  if (!hit) return false;
  const enemy = addHostility(victim, culprit.uid, hostility.ad);
  enemy.hurtMeCnt++;
  enemy.adCnt++;
  enemy.adPerson += visitors;
  enemy.lastHurt = { type: "ad1", params: [culprit.name, visitors] };
  report(attempt, { content: "ui_msg24", params: [visitors], harm: "ad", loss: hit.lost });
  return true;
}

/** Tells the victim of an attempt that their staff have stopped. */
export function foil(attempt: Attempt, kind: "attack" | "ad") {
  const { victim } = attempt;
  const by = headOf(attempt.culprit);
  const common = { islandId: workingIsland(victim.player.town).id, fixGold: 0, msgId: nextMsgId(victim) };
  addHostility(victim, by.uid, hostility[kind]);
  if (kind === "ad") victim.push("ad:fail", { ...by, ...common, id: 0 }, by.uid);
  else victim.push("attack:fail", { ...common, buildId: 0, status: 0, attackPlayer: by }, by.uid);
  report(attempt, { content: kind === "ad" ? "raid_adStopped" : "ui_msg7" });
}

/** Counts a player's success, for the score in the advert list. */
export function countHarm({ player: { raids } }: Visit, uid: number) {
  raids.harmed[uid] = (raids.harmed[uid] ?? 0) + 1;
}
