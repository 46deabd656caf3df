/*
 * Builds a page with sample heads and a grid of buttons, each of which opens one view, toast or
 * effect with made-up data. Loading the module also registers a small feature whose services
 * answer for the parts of the game that the kit asks. A tap runs an entry of `openers`, which goes
 * through `show`, a manager or `place`. Texts and times are worked out at the tap, so they follow
 * the current language and clock.
 */
import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { SpineFireworks } from "#core/kit/effects/SpineFireworks.tsx";
import { SpineIncome } from "#core/kit/effects/SpineIncome.tsx";
import { SpineLeak } from "#core/kit/effects/SpineLeak.tsx";
import { SpineShopBuild } from "#core/kit/effects/SpineShopBuild.tsx";
import type { Guide } from "#core/kit/guide/Guide.tsx";
import { ComHead, SectionTitle, TextButton } from "#core/kit/index.ts";
import { GetResourceViewType, showGetGoldView, showGetResourceView } from "#core/kit/more/more.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/kit/toasts/TipSuccess.tsx";
import { Toast } from "#core/kit/toasts/Toast.tsx";
import { addFeatures } from "#core/plugins.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { rewardTypes } from "#core/utils/rewardTypes.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ComRewardType, ViewManager } from "#core/view/ViewManager.ts";
import { type Component, clock, instantiate, Layout, type Node, type PhraseValues, stage } from "#engine";

/** What other features do for the kit, as far as the gallery needs it. */
addFeatures([
  {
    name: "gallery",
    services: {
      canBuyLifeVip: () => true,
      // Answers at once with a fixed amount, with no request to a server.
      collectAllGold: (done) => done(3600),
    },
  },
]);

/**
 * The cast lets one helper pass data of any shape, so the compiler does not check it against the
 * view: each opener has to match what its view reads.
 */
const show = (view: ViewType, data?: unknown, layer = LayerType.uiLayer) =>
  UIView._ins.showView(view, layer, { data: data as never, ignoreLoading: true });

const t = (key: string, values?: PhraseValues) => i18n.t(key, values);
/**
 * Three phrases, each closed with a full stop, make a text long enough to wrap.
 */
const long = () => ["Bubble_1", "Bubble_3", "ui_goldWashFlagDes"].map((key) => `${t(key)}。`).join("");
const chapters = () => ["lottery7", "park128", "ui_main2"].map((title) => ({ title: t(title), desc: long() }));
/**
 * The ages are in minutes and `at` is in seconds, while the clock counts milliseconds. They reach
 * from 3 minutes over 70 minutes and 25 hours to 5000 minutes, about three and a half days, so the
 * list has entries of minutes, hours and days.
 */
const log = () =>
  [3, 70, 1500, 5000].map((minutes) => ({
    at: Math.floor(clock.now / 1000) - minutes * 60,
    desc: t("ui_main30", { 1: 20, 2: minutes, 3: "", 4: t("ui_pets98") }),
  }));

/** So many rewards, all that have a picture in turn. */
const many = (count: number) => {
  const types = Object.keys(rewardTypes);
  // The amounts grow with the cube of the index, 1, 2, 9, 28 and up to 24,390 for the thirtieth,
  // so short and long numbers stand side by side. After the last type the list begins again with
  // the first.
  return Array.from({ length: count }, (_, index) => ({ type: types[index % types.length]!, val: index ** 3 + 1 }));
};
const exchange = { id: 110, money: 60, num: 10, money10Bet: 600, numAdd10Bet: "20%" };

/**
 * The keys serve as both the names and the captions of the buttons, and their order is the order
 * in the grid.
 */
const openers: Record<string, () => void> = {
  ComAlert: () =>
    ViewManager._ins.showAlert({
      desc: long(),
      confirmBtnLabel: t("ui_main9"),
      cancelBtnLabel: t("ui_main10"),
    }),
  Confirm: () => show(ViewType.CommonConfirmView, { desc: t("gold07", { 1: 20, 2: 1500 }) }),
  ConfirmDiamond: () => show(ViewType.CommonConfirmByDiamondView, { title: t("ui_main2"), desc: long(), cnt: 200 }),
  DiamondConfirm: () => DataProxy.buyUseDiamond(110),
  DiamondChange: () =>
    show(ViewType.DiamondChangeView, {
      ...exchange,
      iconPath: getRewardObj("petFood").icon,
      nameIcon: t("ui_pets98"),
    }),
  ComHelp: () => show(ViewType.ComHelp, chapters()),
  ComLogView: () => show(ViewType.ComLogView, { title: t("diamondChange01"), list: log() }),
  "ComLogView 0": () => show(ViewType.ComLogView, { title: t("diamondChange01"), list: [] }),
  ComGotoView: () => show(ViewType.ComGotoView, LoginData.resourcePops.littlePet),
  Diamond: () => showGetResourceView(GetResourceViewType.Diamond),
  Wood: () => showGetResourceView(GetResourceViewType.Wood),
  GetGoldView: showGetGoldView,
  NotEnoughWood: () => show(ViewType.TipNotEnoughWood, { y: 100 }),
  NotEnoughGold: () => show(ViewType.TipNotEnoughGold, { y: 100 }),
  "Rewards 3": () => ViewManager._ins.showReward({ gold: 45_600, diamond: 20, wood: 100 }),
  "Rewards 30": () => ViewManager._ins.showRewardList(many(30)),
  "One by one": () => ViewManager._ins.showRewardList(many(8), null, ComRewardType.comReward1),
  Toast: () => Toast.show(long()),
  TipSuccess: () => TipSuccess.show(t("ui_main9")),
  TipDefeat: () => TipDefeat.show(t("ui_shop27")),
  SpinePetBox: () => show(ViewType.SpinePetBox, { type: "comIcon_petBox3", data: {} }, LayerType.topLayer),
  VideoVisitor: () => show(ViewType.SpineVideoVisitor, 1, LayerType.topLayer),
  "Guide talk": () => guide(1),
  "Guide point": () => guide(4),
  Fireworks: () => place(SpineFireworks),
  Shred: () => ViewManager._ins.showShred(0, 0),
  // `place` returns the effect after adding it to the stage, so an animation can be started on it
  // in the same line.
  Build: () => place(SpineShopBuild).effectPlay("shop_chuizi"),
  Leak: () => leak(),
  Income: () => place(SpineIncome).playEffect("income_double"),
};

/**
 * The component is looked up in `openCall`, as it can be found only once the view is open. Step 4
 * points at the first head found on the stage, so one must be there, which this page's own samples
 * provide. Other steps pass null and point at nothing. The last callback closes the view.
 */
function guide(step: number) {
  UIView._ins.showView(ViewType.Guide, LayerType.highestLayer, {
    openCall: () => {
      const view = UIView._ins.getViewComponent<Guide>(ViewType.Guide)!;
      view.slingshotShow(step === 4 ? stage.root.findComponent(ComHead)!.node : null, step, () => view.hide());
    },
  });
}

/** Shows an effect in the middle of the screen, for a while. */
function place<C extends Component>(type: new () => C): C {
  const effect = instantiate(type);
  effect.node.position = stage.centre;
  stage.root.add(effect.node);
  // The node is destroyed after 8 seconds whether or not its animation has ended, so a caller must
  // not keep the returned component for longer. Each tap adds an effect of its own with its own
  // timer.
  clock.after(8000, () => effect.node.destroy());
  return effect;
}

function leak() {
  place(SpineLeak).initComHead({ uid: 7, headImg: "4" });
}

const player = { uid: 10_000_005, name: "小岛", headImg: "3", prestige: 1280, totalPetScore: 4560, gender: 1 };

/**
 * The heads differ in their number, picture and frame; the last one has uid 0 and no number. Three
 * buttons of 220 with two gaps of 14 make the grid 688 wide.
 */
export const views = (): Node[] => [
  <SectionTitle string="ComHead" />,
  <Layout type="row" spacing={30} height={130}>
    <ComHead number="prestige" data={player} />
    <ComHead number="petScore" data={{ ...player, headImg: "5", nowAvatarFrame: 5 }} />
    <ComHead data={{ ...player, uid: 0, headImg: "8", nowAvatarFrame: 9 }} />
  </Layout>,
  <Layout type="grid" columns={3} spacing={14}>
    {Object.entries(openers).map(([name, open]) => (
      <TextButton name={name} string={name} size={[220, 72]} isSmall colour="orange" onClick={open} />
    ))}
  </Layout>,
];
