import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { front } from "#platform/front.ts";
import type { Game } from "../driver.ts";
import { textsInSight } from "./screen.ts";
import { type ListedWay, leave } from "./ways.ts";

/** Seconds until texts that come and go have gone, and all that is read again has come. */
const settling = 3;

/** What passes while a view stays open. A way begins at ten in the morning. */
const absences = {
  "half an hour in the background": async (game: Game) => {
    front.left.emit();
    await game.skip({ minutes: 30 });
    // As after a payment, nobody is greeted.
    Global.isPaying = true;
    front.returned.emit();
  },
  "a night": (game: Game) => game.skip({ hours: 21 }),
};

/** The ways that may show something else, or nothing, when they are gone once more, by the reason. */
const exceptions: Record<string, string[]> = {
  "The way uses up what it needs": [
    "ComparisonOpenView (waiting)",
    "ComparisonStartView",
    "ComparisonEndView (failed)",
    "CardInfoView (upgraded)",
    "AttackView",
    "AttackMapView (hit)",
    "AttackMapView (caught)",
    "AdView",
    "AdActionView (stopped)",
    "AdActionView (visitors)",
    "RedbagNewView",
    "AttackInfoView (damage)",
    "AttackInfoView (foiled)",
    "SlingshotStartView",
    "GuildMembersInviteView",
    "GuildOctopusOpenView",
    "BalloonGuildStartView",
    "BalloonGuildLevelUpView",
    "BalloonGuildTaskView (waiting)",
    "BalloonGuildTaskGiveUpView",
    "GuildGoldWashView (digging)",
    "GuildGoldWashPetVsPreView",
    "GuildGoldWashOccupySuccessView",
    "GuildGoldWashInfoView (just taken)",
    "GuildGoldWashOccupyDefeatView",
    "GuildGoldWashLevelResultView (promoted)",
    "GuildGoldWashLevelResultView (relegated)",
    "GuildGoldWashLevelResultView (unchanged)",
    "GuildGoldWashDefenseRewardView (take back)",
    "GuildGoldWashShovelRewardView",
    "GuildMainView (map battle news)",
    "PetsPairChatView (picker)",
    "PetsPairChatView (chosen)",
    "PetChallengeSuccessView",
    "PetSmashBattleView (search)",
    "PetSmashBattleView (wave)",
    "PetSmashOpenView",
    "PetSmashOpenView (new season)",
    "LittlePetUpView (some)",
    "LittlePetUpView (all)",
    "PetsCultivatingView (waiting)",
    "PetsCultivatingView (due)",
    "PetsCultivatingFinishView",
    "PetsSellView",
    "PetsSellMoreView",
    "FreighterView (locked)",
    "StoreLedgerView",
    "BuildLockSuccessView",
    "MergeUpProduceView (running)",
    "MergeUnlockIconView (goods)",
  ],
  "The way hands over a sample of its own": ["ComLogView", "LimitRankView (prize)", "LimitRankInfoView (prize)"],
  "The way changes what it shows": [
    "GuildGoldWashUpView",
    "GuildMainView (boss, roll bar)",
    "GuildMainView (boss, on its way)",
    "PetInfoView (expanded)",
  ],
  "A bubble closes when the view is drawn anew": [
    "BalloonGuildView (tip)",
    "GuildMainView (boss)",
    "PetSmashView (info)",
  ],
  "Others bet and fight between the two openings": [
    "PetPeakView (preparing)",
    "PetPeakView (betting)",
    "PetPeakResultView",
  ],
  "A new opening starts on another tab": ["PetPeakView (no bracket)", "PetPeakView (groups)"],
  "Its ticker runs on": ["ScratchCardView"],
  "Visitors pay between the two openings": ["GetGoldView"],
  "It shows somebody at random": ["SelectRoleView", "RedbagGain"],
  "The story goes on meanwhile": ["NewGuideAnimationView (step 3)"],
  "Each opening replays what has changed since the last": ["BestMayorView (VIP, levelling up)"],
  "It leads to the first in a list, which is another one later": [
    "SlingshotView (visiting)",
    "ChatView (private with menu)",
    "ChatView (pairing cards)",
  ],
  "It answers a message that later ones push out of sight": ["ChatView (jigsaw offers)", "ChatView (slingshot offers)"],
};

const excepted = new Set(Object.values(exceptions).flat());

export const textsOf = ({ view }: ListedWay) => {
  const node = UIView._ins.getView(ViewType[view]);
  return node?.activeInTree ? textsInSight(node) : null;
};

/**
 * Opens a view and leaves it alone for a while, then closes it and goes the same way again. Returns the texts that differ
 * from those of the new opening, by what has passed.
 */
export async function outdatedTexts(game: Game, way: ListedWay) {
  if (excepted.has(way.title)) return {};
  await game.followAgain(way);
  return outdatedAfter(game, way, absences);
}

/** The same for an open view, and for whatever happens while it stays open. */
export async function outdatedAfter(game: Game, way: ListedWay, events: Record<string, (game: Game) => unknown>) {
  const found: Record<string, { leftOpen: string[]; anew: string[] }> = {};
  for (const [event, pass] of Object.entries(events)) {
    await pass(game);
    await game.play(settling);
    const leftOpen = textsOf(way);
    // It has closed by itself.
    if (!leftOpen) break;
    await leave(game, way.view);
    await game.followAgain(way);
    await game.play(settling);
    const anew = textsOf(way) ?? [];
    const outdated = leftOpen.filter((text) => !takeLike(text, anew));
    if (outdated.length + anew.length) found[event] = { leftOpen: outdated, anew };
  }
  return found;
}

/** Removes a text from a list, or one that only differs by the seconds in between. Returns whether there was one. */
function takeLike(text: string, texts: string[]) {
  const same = texts.indexOf(text);
  const at = same < 0 ? texts.findIndex((other) => isLike(text, other)) : same;
  if (at >= 0) texts.splice(at, 1);
  return at >= 0;
}

const units: Record<string, number> = { 天: 86_400, 时: 3600, 分: 60, 秒: 1, 万: 1e4, 亿: 1e8 };

/** "1时2分", "01:02:03", "1.5万" and "1,500" as numbers, and the words around them. */
function read(text: string) {
  const numbers: { value: number; isTime: boolean }[] = [];
  const words = text.replace(/(\d+[天时分秒])+|\d+(:\d\d)+|[\d.,]*\d[万亿]?/g, (match) => {
    const isTime = /[天时分秒:]/.test(match);
    const value = match.includes(":")
      ? match.split(":").reduce((sum, part) => 60 * sum + Number(part), 0)
      : [...match.matchAll(/([\d.,]+)(\D?)/g)].reduce(
          (sum, [, digits, unit]) => sum + Number(digits!.replaceAll(",", "")) * (units[unit!] ?? 1),
          0,
        );
    numbers.push({ value, isTime });
    return "#";
  });
  return { words, numbers };
}

/** Count-downs go on meanwhile, and so does what is earned by the second. */
function isLike(one: string, other: string) {
  if (one === other) return true;
  const [a, b] = [read(one), read(other)];
  return (
    a.words === b.words &&
    a.numbers.every(({ value, isTime }, index) => {
      const gap = Math.abs(value - b.numbers[index]!.value);
      const unit = /天/.test(one) ? 3600 : /时|分钟/.test(one) ? 60 : 0;
      return isTime ? gap <= Math.max(unit, 20) : gap === 0 || (value > 1000 && gap < value / 100);
    })
  );
}
