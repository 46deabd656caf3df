/*
 * Drives navigation codes and socket pushes through the real features and checks what they cause.
 * Requests, views, events, faults and refusals are replaced by spies that append to one shared
 * trace, which the tests compare as a string joined by spaces. The spies call their callbacks at
 * once, so the trace shows the order in which the code acts. Login data is dealt afresh before
 * each test, while spies, singletons and features stay for the whole file.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import type { IslandBlock, IslandBuild, LoginReply, ShopItem } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { SocketServer } from "#core/net/SocketServer.ts";
import { addFeatures } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type OpenOptions, UIView } from "#core/view/UIView.tsx";
import { faults, host, Node } from "#engine";
import { pet } from "#pets/model/PetsProxy.ts";
import { bareIsland } from "#town/model/bareIsland.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { pass } from "../../test/time.ts";
import { features } from "./features.ts";

addFeatures(features);

/** What happens, in its order: requests by path, views by name, events after "~", refusals after "!". */
let trace: string[] = [];
const tell = (what: string) => void trace.push(what);

const replies: Record<string, object> = {
  "/island/show": { islandIdx: 2 },
  "/selection/open": { status: 3 },
  "/slingshot/show": { guide: 1 },
  "/activity/show": { exploreActivity: {} },
  "/island/show-speed-map": { list: [{ goto: "visitor2_hand" }, { goto: "bLvl2_1_hand" }] },
};
/**
 * Answers synchronously and with success, whatever the path. A path without an entry gets an empty
 * object, because spreading undefined adds nothing, and the copy keeps handlers from changing the
 * top level of the table for later tests.
 */
const ask = (path: string, _params: object, success?: (reply: never) => void) => {
  tell(path);
  success?.({ ...replies[path] } as never);
};
vi.spyOn(HttpServer._ins, "getReq").mockImplementation(ask);
vi.spyOn(HttpServer._ins, "postReq").mockImplementation(ask);

/**
 * Opening a view through the spy does not add it here, so a view counts as shown only when a test
 * lists it.
 */
let shown: ViewType[] = [];
const ui = UIView._ins;
vi.spyOn(ui, "isShow").mockImplementation((view) => shown.includes(view));
vi.spyOn(ui, "showView").mockImplementation((view, _layer, { openCall }: OpenOptions = {}) => {
  tell(view.slice(view.lastIndexOf("/") + 1));
  openCall?.();
});
const manager = ViewManager._ins;
vi.spyOn(manager, "showCloud").mockImplementation((_type, covered) => covered?.());
vi.spyOn(manager, "hideCloud").mockImplementation((gone) => gone?.());
vi.spyOn(manager, "viewToDice").mockImplementation(async (done) => {
  tell("board");
  done?.();
});
vi.spyOn(manager, "viewToTown").mockImplementation((done) => {
  tell("town");
  done?.();
});
vi.spyOn(faults, "report").mockImplementation(() => tell("fault"));
vi.spyOn(TipDefeat, "show").mockImplementation((text) => tell(`!${text.replace("zh.", "")}`));
const quiet: string[] = [EventConst.RefreshRedPoint, EventConst.EndGotoAimFinger];
// Nothing is passed on to listeners, so a test sees that an event was sent but not what would
// follow from it.
vi.spyOn(EventCenter, "dispatchEvent").mockImplementation((event) => {
  // There is no island to be drawn.
  if (event === EventConst.IslandChange) Global.isIslandChange = false;
  if (!quiet.includes(event)) tell(`~${event}`);
});
vi.spyOn(ComponentManager._ins, "find").mockImplementation(() => new Node());

const keys = "goOut jigsaw slingshot shop map cargoShip guild card fruit selection grabParking merge pet".split(" ");
/**
 * Both shops below share these two arrays, since a spread copies only references; tests therefore
 * replace them in a copy instead of changing them in place.
 */
const untouched = { rubbishes: [] as object[], lvls: [1, 1, 0] };
const shops = [
  { ...untouched, id: 1, finish: true, nextDecorate: [] as object[], petVals: [0, 0, 9], costNum: [1, 1, 1] },
  { ...untouched, id: 2, finish: false },
] as IslandBuild[];
const cargoShip = { hideRemain: 9 } as IslandBlock["cargoShip"];

// Island 1 is the current one and island 2 is unlocked as well: "build2_1" first fetches island 2,
// whereas "build3" is refused.
beforeEach(() => {
  trace = [];
  shown = [];
  DataProxy.dealLoginData({
    island: { ...bareIsland, islandIdx: 1, islandBuilds: shops, cargoShip },
    systemUnlock: { unlocked: keys, running: [] },
    mainSystemUnlock: { pet: 10, merge: 10 },
    prestige: 10,
    unlockIsland: 2,
    activity: { petFight: { dot: 0, endRemain: 9, unlock: 1, unlockNeedPet: 6 } },
    shopDiamondItemConfigs: [{ id: 110 } as ShopItem],
    paid: { switch: 1 } as LoginReply["paid"],
  });
  LoginData.guild.gid = 5;
});

/** The main screen, with the entries that some navigation codes need. */
const screen = new Node();
for (const entry of ["eventsLookingGate", "selectionRightNode"]) screen.add(new Node(entry));
vi.spyOn(ui, "getView").mockReturnValue(screen);

/**
 * Without isAwaited no callback is handed over, so "done" cannot appear. The result is the whole
 * trace since it was last emptied, not just what this call added, which matters when a test
 * navigates twice.
 */
async function go(code: string, isAwaited = true) {
  DataProxy.gotoAimNew(code, isAwaited ? { done: () => tell("done") } : {});
  await pass(2);
  return trace.join(" ");
}

// The place of "done" is part of the expectation: "cargoShip" reports it before its view opens,
// "dice" after the board is reached, and "petRoller" not at all. In "build1_7" the numbers are
// island and shop, and island 1 has no shop 7, hence the refusal.
it.each([
  ["build", "BuildCreateView done"],
  ["build1", "BuildCreateView done"],
  ["build1_1", "BuildLevelUpView done"],
  ["build1_7", "!ui_build49"],
  ["build2_1", "/island/show ~IslandChange BuildLevelUpView done"],
  ["build3", "!ui_pets527"],
  ["buildPublic_101", "~IslandOpenBuilds done"],
  ["upgrade", "BuildLevelUpView done"],
  ["upgrade1_2", "!tips2 BuildCreateView"],
  ["passIsland", "/island/unlock-island ~RefreshBuildBtn MapView"],
  ["island1", "done"],
  ["cargoShip", "done FreighterView"],
  ["lostItem", "~MenuTopActive /lost-item/show EventsLooking done"],
  ["dice", "board done"],
  ["enemy", "/attack/enemy-rank AttackRankView done"],
  ["selectWayView", "/activity/show SelectWayView ~GotoAimFinger done"],
  ["petRoller", "/pet/show PetNewView /pet/roll/show PetsLotteryView"],
  ["petSmash", "/pet/show PetNewView done"],
  ["petFight", "/pet/show /pet-fight/show PetSmashView done"],
  ["littlePetShop", "/merge/show ~MergeRegreshData MergeView /little-pet/shop-show LittlePetShopView"],
  ["slingshotStone", "/slingshot/show ~RefreshRedItemPoint SlingshotView SlingshotFreeView done"],
  ["cardShop", "/card/show CardView /card/shop-show CardGiftView done"],
  ["chat_guild", "/chat/show-world-msg ChatView done"],
  ["guildOctopusMoreSpirit", "/guild/show GuildMainView /guild/octopus/show-task GuildOctopusFreeEnergy done"],
  ["guildMatch", "/guild/show /guild/race/show BalloonGuildView done"],
  ["selection", "/selection/open ~RefreshSelection /selection/show SelectionView done"],
  ["Parking", "/park/show ~RefreshParkBackDot ParkingView done"],
  ["diamondChange_petFood", "DiamondChangeView"],
  ["abc", ""],
  ["", ""],
])("goes to %s", async (code, expected) => {
  expect(await go(code)).toBe(expected);
});

it.each([
  ["privilege0_hand", "/pay-have-fun/show PaidPrivilegeView ~GotoAimFinger"],
  ["visitor_hand", "BuildVisitorView ~GotoAimFinger"],
  ["pet_hand", "/pet/show PetNewView ~GotoAimFinger"],
  ["bLvl1_1_hand", "BuildLevelUpView ~GotoAimFinger"],
  ["newGold_hand", "~GotoAimFinger"],
])("points at what %s means", async (code, expected) => {
  expect(await go(code, false)).toBe(expected);
});

it("navigates to the next shop to be built, whatever state it is in", async () => {
  // Shop 2 is taken out of islandBuilds and stands only in nextBuilds; the code then ends in
  // IslandOpenBuilds instead of a view of the shop.
  islandData.islandBuilds = [shops[0]!];
  islandData.nextBuilds = [{ id: 2 }] as IslandBlock["nextBuilds"];
  expect(await go("build1_2")).toBe("~IslandOpenBuilds done");
});

it("leads to the litter in the town before the shop under construction", async () => {
  islandData.islandBuilds = [shops[0]!, { ...shops[1]!, rubbishes: [{ id: 1 } as IslandBuild["rubbishes"][0]] }];
  expect(await go("build1_2")).toBe("~IslandOpenBuilds done");
});

it.each([
  ["build", "/island/show ~IslandChange ~IslandOpenBuilds done"],
  ["upgrade", "/island/show-speed-map /island/show ~IslandChange BuildLevelUpView done"],
  ["visitor", "/island/show-speed-map /island/show ~IslandChange BuildVisitorView done"],
])("goes on with %s on another island when this one is finished", async (code, expected) => {
  // Nothing is left to do in the only shop: all three costs are 0 and there is no litter.
  // "upgrade" then follows "bLvl2_1_hand" and "visitor" follows "visitor2_hand" from the canned
  // speed map, both on island 2.
  const finished = { ...shops[0]!, costNum: [0, 0, 0], lvls: [50, 7, 2], rubbishes: [] };
  Object.assign(islandData, { status: 3, islandBuilds: [finished] });
  expect(await go(code)).toContain(expected);
});

it("leaves the board for a target in the town, except during a roll", async () => {
  shown = [ViewType.NewDiceView];
  expect(await go("visitor1")).toBe("town BuildVisitorView done");
  trace = [];
  Global.diceRuning = true;
  // During the roll the town target does nothing and does not even call back, while "dice" is done
  // at once because the board is already shown.
  expect([await go("visitor1"), await go("dice")]).toEqual(["", "done"]);
  Global.diceRuning = false;
});

it("keeps the moves of the merge game when the server did not take them", async () => {
  const actionList = '[{"type":"sync","seq":1}]';
  FileCtl.setUserValue("mergeActionList", actionList);
  vi.mocked(HttpServer._ins.getReq).mockImplementationOnce((_path, params, _success, error) => {
    expect(params).toEqual({ cool: 1, actionList });
    error?.(1);
  });
  expect(await go("merge")).toBe("");
  // The list may be dropped only once the server has accepted it, or the moves would be lost.
  expect(FileCtl.getUserValue("mergeActionList")).toBe(actionList);
});

it.each(
  Object.entries({
    dice: "tips3",
    jigsaw: "tips4",
    slingshot: "tips5",
    shop_diamond: "tips6",
    map: "tips7",
    cargoShip: "tips8",
    guildMonster: "tips10",
    Parking: "tips20",
    worldMating: "tips22",
    selectWayView: "tips23",
    littlePetShop: "tips23",
    cardShop: "card46",
  }),
)("says that %s is locked", async (code, text) => {
  // Deals a second login over the one from beforeEach, with prestige 9 instead of 10 and nothing
  // unlocked. As the refusal is the entire trace, no request may go out before the check.
  DataProxy.dealLoginData({ systemUnlock: { unlocked: [], running: [] }, prestige: 9, activity: {} });
  expect(await go(code)).toBe(`!${text}`);
});

describe("a push", () => {
  let push: (text: string) => void;
  beforeEach(() => {
    // Catches the handler for incoming text, through which the tests speak as the server. It is
    // set only when a socket is opened, so the spy must be in place before SocketServer is
    // constructed.
    vi.spyOn(host, "openSocket").mockImplementation((_address, { onText }) => {
      push = onText;
      return { send() {}, close() {} };
    });
    new SocketServer();
    Object.assign(LoginData, { uid: 7, blackIds: [13], worldChatMsg: [] });
  });
  // Content travels as a string inside the JSON message, so an object is encoded twice while plain
  // text such as "3/10" goes in as it is.
  const send = (type: string, content: unknown = "", fromUid = 8) => {
    const text = typeof content === "string" ? content : JSON.stringify(content);
    push(JSON.stringify({ type, fromUid, toUid: 7, content: text }));
    return trace.join(" ");
  };

  const attack = { islandId: 1, buildId: 2, status: 1, fixGold: 30 };
  // The columns are type, content, trace and the state expected afterwards. Malformed content must
  // end in "fault": "3/10" gives nowVal 3 and val 10, but "3 of 10" keeps nowVal at 0. The name
  // "constructor" is inherited by plain objects, so it checks that a gift name is not looked up
  // among inherited members.
  it.each<[string, unknown, string, object?]>([
    ["msg:dot", "", "", { msgDot: 1 }],
    ["systemUnlock", "pet_宠物", "~RefreshUnlockFeature"],
    ["zeroTime", "", "/player/re-enter ~initDayAndNight"],
    ["pet:dot", [0, 1], "", { petDot: [0, 1] }],
    ["pet:dot", ["1"], "fault", { petDot: [] }],
    ["friend:dot", { donateDot: 1, requestDot: 0 }, "", { friend: { donateDot: 1 } }],
    ["friend:request", { uid: 9, requestDot: 1 }, "", { friend: { requestDot: 0 } }],
    ["private", { type: 1, name: "A", privateMsg: { content: "hi" } }, "~RefreshChatGate", { chatDot: 1 }],
    ["attack:success", attack, "~RefreshBuildingStatus ~RefreshBuildBtn ~RefreshAttackNode"],
    ["attack:success", { ...attack, islandId: 2 }, "~RefreshAttackNode"],
    ["attack:success", { ...attack, status: "1" }, "fault"],
    ["guild:chat", { type: 47, content: "7" }, "", { guild: { gid: 1 } }],
    [
      "guild:chat",
      { type: 48, content: "7" },
      "~GuildRequestOver ~RefreshChatGate ~RefreshRaceTaskEnter !guild202",
      { guild: { gid: 0, name: "" } },
    ],
    ["guild:chat", { type: 54, uid: 9 }, "~RefreshAttackNode"],
    ["guild:dot-member", "", "~refreshGuildRed", { guild: { guildEnterDot: 1 } }],
    ["race:task-val", "3/10", "~RefreshRaceTaskEnter ~BalloonGuildRefreshTaskVal", { race: { nowVal: 3, val: 10 } }],
    ["race:task-val", "3 of 10", "fault", { race: { nowVal: 0 } }],
    ["limitGift3:unlock", "supermarket", "/paid/limit-gift/show-supermarket ~RefreshMainButtonBtns"],
    [
      "limitGift3:unlock",
      "superJackpot",
      "/paid/limit-gift/show-super-jackpot ~initSuperJackpotGate ~RefreshSuperJackDot",
    ],
    ["limitGift3:unlock", "constructor", ""],
    ["unheard:of", "", ""],
  ])("%s %j", async (type, content, expected, record = {}) => {
    // Zeroes fields that the rows look at, so that a 1 found afterwards comes from this push.
    Object.assign(LoginData, { msgDot: 0, chatDot: 0, friend: { donateDot: 0, requestDot: 0 } });
    Object.assign(LoginData, { race: { icon: "", val: 0, nowVal: 0, raceDot: [] } });
    pet.Data.petDot = [];
    send(type, content);
    await pass(0.01);
    expect(trace.join(" ")).toBe(expected);
    expect({ ...LoginData, petDot: pet.Data.petDot }).toMatchObject(record);
  });

  it("shows world chat lines, except those of blocked players and the player's own, which are echoed already", () => {
    // Uid 7 sends twice, with types 1 and 3, yet only one line of 7 is expected, and none of the
    // blocked 13. The first line, from 8, is not in the list at the end, although the trace has
    // three entries.
    for (const [type, fromUid] of [
      [1, 8],
      [1, 13],
      [1, 7],
      [3, 7],
      [1, 9],
    ])
      send("world", { type }, fromUid);
    expect(LoginData.worldChatMsg.map(({ uid }) => uid)).toEqual([7, 9]);
    expect(trace).toHaveLength(3);
  });
});
