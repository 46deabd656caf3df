import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, type Node } from "#engine";
import { restPoint } from "#games/slingshot/aim.ts";
import { boxPlaces } from "#games/slingshot/Boxes.tsx";
import { isReached } from "#guide/goals/TaskGuide.ts";
import type { BuildSpeedUpView } from "#town/builds/speed/BuildSpeedUpView.tsx";
import { scratch } from "../../board/scratch.ts";
import type { Newcomer } from "./Newcomer.ts";
import { leave, press } from "./screen.ts";

/** What the player does in a view. A view without a habit is closed. */
export type Habit = (player: Newcomer, view: Node) => Promise<unknown>;

/** Takes the first of these buttons that is offered, or else leaves. */
const takes =
  (...buttons: string[]): Habit =>
  async ({ game }, view) =>
    (await press(game, view, ...buttons)) || leave(game, view);

/** The same in a view that closes by itself. */
const plays =
  (...buttons: string[]): Habit =>
  async ({ game }, view) =>
    (await press(game, view, ...buttons)) || game.play(0.5);

/** The same for a price, which the player may have found too high. */
const pays =
  (button: string): Habit =>
  (player, view) =>
    player.purse.shortOf ? leave(player.game, view) : plays(button)(player, view);

/** Takes these buttons in turn, and leaves after the last. */
const explores = (...buttons: string[]): Habit => {
  let taken = 0;
  return async ({ game }, view) => {
    const button = buttons[taken++ % (buttons.length + 1)];
    return (button && (await press(game, view, button))) || leave(game, view);
  };
};

/** For a view whose guide begins after an animation. */
const looksAround: Habit = ({ game, turnsInView }, view) => (turnsInView < 12 ? game.play(0.5) : leave(game, view));

/** A side game is played only for the goal that leads there. */
const forGoal =
  (code: RegExp, habit: Habit): Habit =>
  (player, view) =>
    code.test(LoginData.newGoal.gotoNew) && !isReached() ? habit(player, view) : leave(player.game, view);

const shortOf =
  (what: string): Habit =>
  (player, view) => {
    player.purse.fallShort(what);
    return leave(player.game, view);
  };

/** Buys what the goal asks for, or a few of what is to raise the income. */
const buys =
  (buttons: Record<string, string[]>): Habit =>
  async ({ game, purse }, view) => {
    const wanted = isReached() ? undefined : buttons[purse.wanted()];
    if (!wanted || !(await press(game, view, ...wanted))) await leave(game, view);
  };

/** Waits a moment for the finger, and taps where it points. */
const buildFacility: Habit = async ({ game, purse, turnsInView }, view) => {
  const finger = game.find("FingerItem", view);
  if (!finger && turnsInView < 4) return game.play(0.5);
  if (finger && !isReached() && purse.wanted()) return game.tapAt(finger.toWorld());
  // The finger points at nothing that the player cannot pay.
  if (!finger && !isReached() && LoginData.newGoal.gotoNew.startsWith("buildPublic")) purse.fallShort("gold");
  return leave(game, view);
};

const shops = takes("offlie_btn", "BtnBuildShop", "BtnUpSpeed", "BtnGo");

const build: Habit = async (player, view) => {
  const { game } = player;
  // The panel steps aside while the work is shown.
  if (!(await isOffering(player, view))) return;
  if (game.find("FacilityList", view)) return buildFacility(player, view);
  if (game.find("GetRewardBtn", view)) return plays("GetRewardBtn")(player, view);
  await (isReached() ? leave(game, view) : shops(player, view));
};

async function isOffering({ game }: Newcomer, view: Node) {
  const close = game.find("BtnClose", view);
  if (close && close.worldBox.y > 0) return true;
  await game.play(0.5);
  return false;
}

const raiseIncome: Habit = async ({ game, purse }, view) => {
  purse.follow(UIView._ins.getViewComponent<BuildSpeedUpView>(ViewType.BuildSpeedUpView)!.data.list[0]!.goto);
  await press(game, view, "BtnGo");
};

const scratchCard: Habit = async ({ game }, view) => {
  if (await press(game, view, "GotRewardBtn")) return;
  for (const field of ["LuckyNumber", "Card0", "Card1", "Card2", "Card3", "Card4"])
    if (game.find(`${field}/ScratchNode`, view)) await scratch(game, field);
  await game.play(2);
};

const openSafes: Habit = async (player, view) => {
  const { game, turnsInView } = player;
  if (!(await press(game, view, "btnClose", `box${1 + (turnsInView % 4)}`))) await game.play(0.5);
};

const shoot: Habit = async ({ game, turnsInView }, view) => {
  const box = boxPlaces.find((_, index) => index >= turnsInView % 9 && game.find(`Box${index + 1}`, view));
  const stone = game.find("stoneGroup", view);
  if (box && stone) {
    const from = stone.parent!.toWorld(restPoint);
    await game.drag(from, { x: from.x - box.x / 4.5, y: from.y + (restPoint.y - box.y) / 4.5 }, 0.1);
  }
  await game.play(2.5);
};

/** The slingshot has a talker of its own. */
const slingshotLesson: Habit = async ({ game }) => {
  await game.play(1);
  const targets = ["SlingshotRefreshView/BtnRefresh", "SlingshotView/refreshBtn"];
  if (!(await press(game, game.find("UIView")!, ...targets))) await game.tapAt({ x: 375, y: 900 });
};

const welfare: Habit = async (player, view) => {
  const { game, signedOn } = player;
  const today = new Date(clock.now).toDateString();
  if (signedOn !== today && (await press(game, view, "SignPage/BtnSign"))) player.signedOn = today;
  else await takes("TaskPage/BtnGot")(player, view);
};

export const habits: Partial<Record<keyof typeof ViewType, Habit>> = {
  NewGuideAnimationView: plays("BtnNext"),
  Cloud: plays(),
  SelectRoleView: plays("BtnSure"),
  InvestView: plays("BtnGotReward", "BtnClose"),
  UnlockFeatureView: plays("BtnOpen"),
  UnlockDoubleEnergyView: plays("BtnOpen"),
  ComReward2: takes("eBtn"),
  OfflineView: takes("BtnNormal", "BtnOffline"),
  DailyWelfareView: welfare,

  BuildCreateView: build,
  BuildLevelUpView: buys({ shopOutput: ["BtnUpgrade"], shopExtend: ["BtnUpgrade"], shopCapacity: ["BtnServer"] }),
  BuildVisitorView: buys({ visitorStream: ["BtnUpgrade"], visitorCapacity: ["BtnCapacity", "BtnUpgrade"] }),
  BuildExtendTipView: takes("BtnConfirm"),
  BuildSpeedView: plays("BtnGoUp"),
  BuildSpeedUpView: raiseIncome,
  BuildLockView: pays("BtnWood"),
  BuildLockSuccessView: plays("BtnBuild"),
  BuildTrashView: pays("clearTrash"),
  GetGoldView: shortOf("gold"),
  GetResourceView: shortOf("wood"),

  PetNewView: explores("FeedBtn", "AddNode"),
  PaidShopView: explores("lotteryBtn"),
  CardView: explores("Card101"),
  ParkingView: explores("carSpr", "giftBtn", "carsNode", "site1"),

  AttackView: plays("ad_btn1", "BtnClose"),
  AttackMapView: plays("btnClose"),
  AdView: plays("ad_btn1", "BtnClose"),
  AdActionView: plays("okBtn"),
  StealView: openSafes,
  RedbagNewView: plays("item0", "BtnClose"),
  WoodFactoryView: plays("BtnClick", "BtnClose"),
  ScratchCardView: scratchCard,
  ScratchCardRewardView: takes("BtnGot"),
  Day3RewardView: takes("BtnOk"),
  FruitOrderView: forGoal(/fruit/, takes("FruitBoxItem/Btn")),

  SlingshotView: forGoal(/slingshot/, shoot),
  BestMayorView: looksAround,
  Guide: slingshotLesson,
};
