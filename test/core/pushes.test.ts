/*
 * Sends pushes from the server to a running client and checks what each one causes. The `effects`
 * table holds, by push type, the content to send and the events, request and record fields
 * expected; one shared test works through it. The tests after it cover pushes whose outcome shows
 * elsewhere: in the guild chat list, in the attribution log and on the gold wash map. Pushes go to
 * player 1001, who must be present on the server first, so the tests wait for that before sending.
 */
import { afterAll, beforeAll, expect, it, onTestFinished, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import type { Path } from "#core/net/wire.ts";
import { platform } from "#core/platform.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { goldWashState } from "#guild/goldWash/GuildGoldWashCtl.ts";
import { guild } from "#guild/guild.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

const isPresent = () => [...game.server.present()].includes(1001);

/** A guild has taken the player in. */
async function hear() {
  await game.until(isPresent);
  game.server.push(1001, "guild:chat", { id: 1, type: 47, uid: 1002, content: "1001" }, 1002);
  await game.until(() => game.find("Tip"));
  // Waits for the tip to go as well, or the second call of `hear` could take the first one's tip
  // for its own.
  await game.until(() => !game.find("Tip"));
}

it("receives pushes, also after the connection broke", async () => {
  await hear();
  game.server.hangUp();
  // The break must have been noticed first; otherwise `hear` could find the player still present
  // through the old connection and push into it.
  await game.until(() => !isPresent());
  await hear();
  expect(game.faults).toEqual([]);
});

/** What a push leads to: events, a request, and fields of the player record. */
interface Effect {
  /**
   * What the server sends along; a row without it sends an empty string.
   */
  content?: unknown;
  /**
   * Events that must be among those dispatched. Others may occur too, and the order is free.
   */
  events?: (keyof typeof EventConst)[];
  /**
   * A path that must be requested at least once more after the push than before it.
   */
  request?: Path;
  /**
   * The part of `LoginData` that must match afterwards; fields not named here are not compared.
   */
  record?: object;
  /** The navigation code of the view that must be open. */
  at?: string;
}

const friend = 1002;
/**
 * For pushes that set one top-level field to 1: `dot("mailDot")` expects `LoginData.mailDot` to be
 * 1 and a `RefreshRedPoint` event.
 */
const dot = (field: string): Effect => ({ events: ["RefreshRedPoint"], record: { [field]: 1 } });
/**
 * Shared by four guild pushes, each of which has to set both dots. `guild:dot-enter` has its own
 * row because only the first is expected there.
 */
const guildDot: Effect = { events: ["RefreshGuildRed"], record: { guild: { guildEnterDot: 1, guildTaskDot: 1 } } };
/**
 * Success and failure send the same content, so the client can tell them apart only by the push
 * type; only success must refresh the building as well.
 */
const attack = {
  islandId: 2,
  buildId: 1,
  status: 1,
  fixGold: 30,
  msgId: 1,
  attackPlayer: { uid: friend, name: "A", headImg: "" },
};
const advert = { id: 1, islandId: 1, msgId: 1 };

/**
 * The key is both the push type and the test name. Expected values are those after parsing:
 * `race:task-val` sends "3/10" and must leave `nowVal` at 3 and `val` at 10.
 */
const effects: Record<string, Effect> = {
  world: { content: { type: 1, name: "A", content: "hi" }, events: ["RefreshChatGate"] },
  private: { ...dot("chatDot"), content: { type: 1, name: "A", privateMsg: { type: 1, content: "hi" } } },
  "chat:dot": dot("chatDot"),
  "friend:dot": { content: { donateDot: 1, requestDot: 1 }, record: { friend: { donateDot: 1, requestDot: 1 } } },

  "guild:chat": { content: { id: 1, type: 42, uid: friend, name: "A", content: "hi" }, events: ["RefreshChatGate"] },
  "guild:gift": { content: { boxId: 1, id: 1 }, events: ["GuildOpenGiftBox"] },
  "guild:dot-enter": { record: { guild: { guildEnterDot: 1 } } },
  "guild:dot-gift": guildDot,
  "guild:dot-jigsaw": guildDot,
  "guild:dot-task": guildDot,
  "guild:dot-member": guildDot,
  "guild:verify": { content: { memberDot: 1 }, events: ["RefreshGuildRed"] },
  "guild:sign": { content: 7, events: ["RefreshGuildHallBaseInfo"] },
  "guild:helpFruit": { request: "/fruit/show", events: ["RefreshFruitOrderBoxs"] },
  "guildOctopus:attack": { content: { totalHurt: 5, player: {} }, events: ["OctopusOtherPlayerAttack"] },
  "guildOctopus:dot": { events: ["RefreshRedPoint"] },

  "race:accept-task": { content: { uid: friend }, events: ["BalloonGuildAcceptTask"] },
  "race:tear-up-task": { content: { deleteRunningTaskId: 1 }, events: ["BalloonGuildFinishTask"] },
  "race:giveup-task": { content: { runningTask: {} }, events: ["BalloonGuildFinishTask"] },
  "race:refresh-task": { content: { taskBoard: {} }, events: ["BalloonGuildRefreshTask"] },
  "race:finish-task": { content: {}, events: ["BalloonGuildItemMove"], request: "/guild/race/i-know" },
  "race:task-val": { content: "3/10", events: ["RefreshRaceTaskEnter"], record: { race: { nowVal: 3, val: 10 } } },
  "race:dot": { content: [1, 0, 1], events: ["RefreshRedPoint"], record: { race: { raceDot: [1, 0, 1] } } },
  "race:del-task": { events: ["RefreshRaceTaskEnter"], record: { race: { icon: "" } } },

  "attack:success": { content: attack, events: ["RefreshBuildingStatus", "RefreshBuildBtn", "RefreshAttackNode"] },
  "attack:fail": { content: attack, events: ["RefreshAttackNode"] },
  "ad:success": { content: advert, events: ["RefreshAttackNode"] },
  "ad:fail": { content: advert, events: ["RefreshAttackNode"] },
  sendRedBag: { content: { cnt: 1, headImg: "", name: "A", uid: friend }, events: ["RedbagFromFriend"] },
  lostItem: { request: "/lost-item/show", events: ["EventsLookingGateRefresh"] },
  "video:buff": { request: "/video/get" },
  "park:refresh": { content: friend, events: ["RefreshParkingSite"] },
  "park:message": { content: { type: 5, money: 5, name1: "A" } },
  "park:dot": { events: ["RefreshParkingDot", "RefreshRedPoint"], record: { activity: { park: { dot: 1 } } } },

  systemUnlock: { content: "pet", events: ["RefreshUnlockFeature"] },
  "dot:newGoal": { events: ["RefreshRedPoint"], record: { loginDot: expect.objectContaining({ 7: 1 }) } },
  "newGoal:task": { content: 3, events: ["RefreshNewGoalItem"] },
  "battlePass:dot": dot("battlePassDot"),
  "msg:dot": dot("msgDot"),
  "notice:dot": dot("noticeDot"),
  "dailyEnergy:dot": dot("dailyEnergyDot"),
  "card:dot": dot("cardDot"),
  "dailyTask:dot": dot("dailyTaskDot"),
  "shop:prestigeDot": dot("shopPrestigeDot"),
  "shop:monthDiamondCardDot": dot("monthDiamondCardDot"),
  "shop:mailDot": dot("mailDot"),
  "avatarFrame:dot": dot("avatarFrameDot"),
  "ultimateService:dot": dot("ultimateServiceDot"),
  "ultimateService:cnt": { content: 4, events: ["RefreshAdServerProgress"], record: { ultimateServiceVideo: 4 } },
  "redFlower:dot": { events: ["RefreshRedPoint"], record: { exploreActivity: { redFlower: { dot: 1 } } } },
  limitRank: { content: [0, -1], events: ["RefreshLimitRankOpenBtnRedTip", "RefreshLimitRankMainViewRank"] },

  "pet:dot": { content: [0, 1], events: ["RefreshRedPoint"] },
  "pet:book": { content: { desc: "ui_pets34", score: 5 }, events: ["PetTaskComplete"] },
  "petFight:dot": { events: ["RefreshRedPoint"], record: { activity: { petFight: { dot: 1 } } } },
  "petPeak:dot": { events: ["RefreshRedPoint"], record: { activity: { petPeak: { guessDot: 1 } } } },
  "petFight:bpTask": {
    content: { nowVal: 1, taskVal: 1 },
    events: ["PetSmashShowTaskTip"],
    request: "/pet-fight/battle-pass-show",
  },

  "limitGift2:unlock": { content: "dicePack", request: "/paid/limit-gift/show", events: ["RefreshAlertGift"] },
  "limitGift3:unlock": { content: "comeOnGift", request: "/paid/limit-gift/show-come-on-gift" },
  "pay:fundPetDot": { events: ["RefreshRedPoint"], record: { paid: { payFundPetDot: 1 } } },
  "pay:fundPrestigeDot": { events: ["RefreshRedPoint"], record: { paid: { payFundPrestigeDot: 1 } } },
  "weekVip:show": { events: ["ShowVipWeek"], record: { avatarFrameDot: 1 } },
  zeroTime: { request: "/player/re-enter" },

  "friend:request": {
    at: "friend",
    content: { uid: friend, name: "A", requestDot: 1 },
    request: "/friend/show",
  },
  "slingshot:attack": {
    at: "slingshot",
    content: { ownerId: 1001, idx: 1, canAttackCnt: 1 },
    events: ["SlingshotAttack"],
  },
};

/** Sets the numbers that a push is expected to write to 0, so that one the veteran already has proves nothing. */
function clear(holder: object, expected: object) {
  // Walks the expectation and the record side by side. For `{ guild: { guildEnterDot: 1 } }` it
  // steps into `LoginData.guild` and sets `guildEnterDot` to 0. The nested object must already
  // exist, as `Reflect.set` throws on undefined.
  for (const [field, value] of Object.entries(expected)) {
    // Strings, arrays and matchers such as `expect.objectContaining` are neither numbers nor plain
    // objects, so they are left as they are.
    if (typeof value === "number") Reflect.set(holder, field, 0);
    else if (value.constructor === Object) clear(Reflect.get(holder, field), value);
  }
}

it.each(Object.entries(effects))(
  "handles %s",
  async (type, { content = "", events = [], request, record = {}, at }) => {
    if (at) await game.goto(at);
    await game.until(isPresent);
    // Requests caused by opening the view or connecting can finish here, before the fields are
    // cleared and the requests counted. Otherwise their answers could fill the fields again.
    await game.play(1);
    clear(LoginData, record);
    const countRequests = () => (request ? game.sent(request).length : 0);
    const before = countRequests();
    // A spy without an implementation of its own still calls the original, so the client handles
    // the events as usual.
    const dispatch = vi.spyOn(EventCenter, "dispatchEvent");
    // Registered at once, so the spy is removed even if an expectation below fails.
    onTestFinished(() => dispatch.mockRestore());
    let hasArrived = false;
    // Looks at each incoming push and passes it on unchanged. The flag stays true once set, so
    // later pushes of other types do not undo it. The next case puts its own function in this
    // place.
    game.network.changePush = (text) => {
      hasArrived ||= JSON.parse(text).type === type;
      return text;
    };

    game.server.push(1001, type as never, content as never, friend);
    // The text is seen before the client handles it, so arrival alone does not mean that the
    // effects are there; the play below gives them time.
    await game.until(() => hasArrived);
    // What the open view shows is read again.
    await game.play(at ? 1.5 : 0.2);

    expect(game.faults.splice(0)).toEqual([]);
    // `events` holds names, while the spy recorded values, hence the lookup in `EventConst`. With
    // no events listed, this passes for any calls.
    expect(dispatch.mock.calls.map(([event]) => event)).toEqual(
      expect.arrayContaining(events.map((name) => EventConst[name])),
    );
    expect({ ...LoginData }).toMatchObject(record);
    if (request) expect(countRequests()).toBeGreaterThan(before);
  },
);

it.each([
  ["guild:cancel", ChatType.ChatGuildMsgAskCancel],
  ["guild:help", ChatType.ChatGuildMsgAskForHelp],
] as const)("changes a request in the open guild chat on %s", async (type, after) => {
  // The cases above may leave views open, so the chat is opened afresh.
  UIView._ins.destroyAllView();
  await game.play(1);
  await game.goto("guildChat");
  await game.play(1.5);
  // `after` differs between the two cases, and so does the id; each case finds only its own line
  // in the list.
  const line = { id: 9000 + after, type: ChatType.ChatGuildMsgAsking, uid: friend, name: "A", content: "1" };
  game.server.push(1001, "guild:chat", line, friend);
  // Must follow the line itself, since it names that line by its id and changes the type it was
  // added with.
  game.server.push(1001, type, line.id, friend);
  await game.until(() => guild.guildChatList.find(({ id }) => id === line.id)?.type === after);
});

it.each(["af_lv40", "af_time30", "af_time60"] as const)("passes %s on to the attribution log", async (type) => {
  const log = vi.spyOn(platform, "afLog");
  game.server.push(1001, type, "", friend);
  // Only the latest call counts, so entries logged by earlier cases do no harm. Before any call
  // `lastCall` is undefined and the wait goes on.
  await game.until(() => log.mock.lastCall?.[0] === type);
});

it("shows the rivals' moves on the open gold wash map", async () => {
  await game.follow({ view: "GuildGoldWashView", title: "map", goto: "guild", taps: ["Toggle3", "GoldWash/BtnEnter"] });
  // Copies the numbers out on each call, so `before` keeps its values while the state changes.
  const scores = () => Object.values(goldWashState().guildList).map(({ score }) => score);
  await game.until(isPresent);
  const before = scores();
  await game.skip({ hours: 2 });
  expect(scores()).not.toEqual(before);
});
