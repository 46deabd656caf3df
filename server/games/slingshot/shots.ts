/*
 * Carries out a shot at an island and tells the others who are concerned. `shoot` gets two visits,
 * which are the same object when the player is at home; that identity decides on the lesson, the
 * guest limit and the news. A shot is paid for first, then the box comes down, the reward is
 * granted and the hit is announced, so the pushed counts already include it. Townspeople's shots
 * use only the announcement.
 */
import type { Rewards } from "#core/data/wire.ts";
import { boxCount, lessonStage, missed, type ShotReply } from "#games/slingshot/wire.ts";
import { unixTime } from "../../core/clock.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { islandOf, knockDown, shotsLeft, showIsland } from "./island.ts";
import { holdingsOf, isLearningToShoot, itemsOf, requireOpen, requirePlaying } from "./records.ts";
import { limits } from "./tables.ts";

/** The players who are looking at somebody's island. */
export const guestsOf = (owner: Visit) =>
  owner.player.slingshot.guests
    .flatMap((uid) => owner.of(uid) ?? [])
    .filter(({ player }) => player.slingshot.visiting === owner.player.uid);

/** Shows a hit to everybody else at the island, and keeps a guest's hit in the owner's news. */
export function announceHit(owner: Visit, shooterUid: number, idx: number, rewards: Rewards, at = owner.now) {
  const { uid: ownerId, slingshot } = owner.player;
  const { refreshRemain } = showIsland(owner);
  for (const watcher of [owner, ...guestsOf(owner)]) {
    const { uid } = watcher.player;
    // The shooter learns the result from the reply instead.
    if (uid !== shooterUid)
      watcher.push(
        "slingshot:attack",
        { ownerId, idx, canAttackCnt: shotsLeft(owner, uid), refreshRemain },
        shooterUid,
      );
  }
  if (shooterUid === ownerId) return;
  // Relies on `rewards` holding one kind, as `knockDown` returns it; an empty object would throw
  // here.
  const [rewardType, rewardNum] = Object.entries(rewards)[0]!;
  slingshot.news = [{ uid: shooterUid, rewardType, rewardNum, at: unixTime(at) }, ...slingshot.news].slice(
    0,
    limits.news,
  );
}

function spendShot(shooter: Visit, owner: Visit) {
  const { uid } = shooter.player;
  const isAtHome = owner === shooter;
  // The lesson's shots are free, so it can be played with no birds at all.
  if (isAtHome && isLearningToShoot(shooter)) return;
  if (itemsOf(shooter).stone < 1) throw new Refusal("slingshot25");
  charge(shooter, { slingshotStone: 1 });
  if (isAtHome) return;
  if (shotsLeft(owner, uid) < 1) throw new Refusal("slingshot28");
  const { shots } = islandOf(owner);
  // Misses count too. The tally belongs to the island and starts from 0 on the next one.
  shots[uid] = (shots[uid] ?? 0) + 1;
}

/**
 * The increment comes before the comparison: the third hit raises the stage from 2 to 3, which is
 * `refreshDue`, and brings the telescope.
 */
function advanceLesson(visit: Visit) {
  // The lesson's last step uses a telescope.
  if (++visit.player.slingshot.guide === lessonStage.refreshDue) grant(visit, { slingshotCard: 1 });
}

/** A hit or a miss costs a bird. A shot at a box that has just gone costs nothing, and its reply corrects the client. */
export function shoot(shooter: Visit, owner: Visit, idx: string | undefined): ShotReply {
  if (owner === shooter) requireOpen(shooter);
  else requirePlaying(shooter);
  const { uid } = shooter.player;
  const number = idx === String(missed) ? missed : whole(idx, 1, boxCount);
  const island = islandOf(owner);
  // A function, because the island and the bag must be read after the shot has changed them.
  const reply = () => ({ ...showIsland(owner), ...holdingsOf(shooter), canAttackCnt: shotsLeft(owner, uid) });
  // For a miss the index lies outside the array and gives undefined, so a miss goes on to be paid
  // for unless the island is already cleared.
  if (island.replacedAt || island.boxes[number - 1]) return reply();
  spendShot(shooter, owner);
  if (number === missed) return reply();
  const granted = grant(shooter, knockDown(island, number, shooter));
  if (owner === shooter && isLearningToShoot(shooter)) advanceLesson(shooter);
  shooter.did("shootBox");
  announceHit(owner, uid, number, granted.rewards);
  return { ...granted, ...reply() };
}
