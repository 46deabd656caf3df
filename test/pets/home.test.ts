/*
 * Plays the pet home, its merchant, boxes and boosts through the real client views, against a
 * server whose player the tests may change directly. One game is started for the whole file, and
 * the tests run in order on the same player, so beds, keys, cards and roster carry over from one
 * to the next. A usual round changes the player on the server, opens the view anew, taps through
 * it and then compares labels, client state and server state. The last tests even go on in the box
 * view that an earlier one has left open, so they cannot run alone or be reordered.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button } from "#engine";
import { pet } from "#pets/model/PetsProxy.ts";
import { AdManager } from "#platform/adverts/AdManager.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { genesOfQuality } from "../../server/pets/breeding.ts";
import { addChild } from "../../server/pets/nursery/beds.ts";
import { followGuide } from "../driver/guides.ts";
import { middleOf } from "../driver/screen.ts";
import { Game } from "../driver.ts";
import { crowd } from "./home.views.ts";

const game = new Game();
const reveal = "PetsCultivatingFinishView";
/**
 * Asks the view manager instead of searching for a node, which also lets a test state that a view
 * has closed.
 */
const isOpen = (view: keyof typeof ViewType) => UIView._ins.isShow(ViewType[view]);

/**
 * Waits for the view and gives it a second to settle before the tap; the name is a path below the
 * view, so "Box4/BtnKey" works as well as a single button.
 */
async function tapIn(view: keyof typeof ViewType, name: string) {
  await game.see(view);
  await game.play(1);
  await game.tap(`${view}/${name}`);
}

/**
 * The tap near the left edge comes before the one on the close button, and the second afterwards
 * lets whatever follows the reveal appear before the caller goes on.
 */
async function skipReveal() {
  await game.see(reveal);
  await game.play(0.5);
  await game.tapAt({ x: 30, y: 900 });
  await game.tap(`${reveal}/BtnClose`);
  await game.play(1);
}

/**
 * Closing every view first makes the home open anew rather than merely come to the front, so it is
 * built from what a test has just changed on the server.
 */
async function reopenHome() {
  UIView._ins.closeAllView();
  await game.play(1);
  await game.goto("pet");
  await game.play(0.5);
}

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    const { pets, bag } = visit.player;
    // The beds are emptied before the one child is added, so the guide meets exactly one puppy,
    // whose time is already the present.
    pets.children = [];
    addChild(pets, genesOfQuality(visit.random, "R"), visit.now, "first");
    // The box tests spend these: the single video card pays for the second opening of the first
    // box, after which both it and the first key count are expected to be 0.
    Object.assign(bag, { videoCard: 1, petBoxKey1: 0, petBoxKey3: 1 });
    setGuideStep(visit, GuideEventType.GuidePet, 2);
    setGuideStep(visit, GuideEventType.FirstGetSSRPet, 1);
  }),
);
afterAll(() => game.stop());

it("guides the first puppy from its bed through the reveal, and brings a second dog", async () => {
  const { prestige } = LoginData;
  await game.goto("pet");
  // The puppy itself answers, too.
  const tapPuppy = (name: string) => () => game.tapAt(middleOf(game.find(name)!)!);
  // Each entry is a function that looks its node up when called. The second view is not open yet
  // while this table is built, so finding the nodes here at once would fail.
  await followGuide(game, GuideEventType.GuidePet, {
    until: 10,
    at: { 3: tapPuppy("PetNewView/BtnBed"), 5: tapPuppy("PetsCultivatingView/PetImage") },
  });
  expect(pet.Data.childList).toEqual([]);
  expect(pet.Data.adultList).toHaveLength(14);
  expect(LoginData.prestige).toBe(prestige + 7);
  await followGuide(game, GuideEventType.GuidePet);
  // Empties the beds on the server, so that the next test's child is the only one there.
  game.onServer(({ player }) => (player.pets.children = []));
});

it("leads back to the bed, and on, after a restart has closed the view in which the guide was", async () => {
  const { GuidePet } = GuideEventType;
  const clearBeds = () => game.onServer(({ player }) => (player.pets.children = []));
  game.onServer(({ player: { pets }, random, now }) => {
    // With one step already done, the single feeding below is enough to finish the upbringing and
    // bring the reveal.
    addChild(pets, genesOfQuality(random, "R"), now, "first").stepsDone = 1;
  });
  // The step has to be set before the home is reopened, because the test is about what the guide
  // does on entering. The second half repeats this with step 12 and empty beds, where the finger
  // must lead to the free bed instead.
  services.setGuideStep?.(GuidePet, 5);
  await reopenHome();
  await game.see("PetNewView/FingerItem");
  await game.tap("PetNewView/FeedBtn");
  await tapIn("PetsCultivatingView", "BtnClose");
  await skipReveal();
  await followGuide(game, GuidePet);
  clearBeds();
  services.setGuideStep?.(GuidePet, 12);
  await reopenHome();
  await game.see("PetNewView/FingerItem");
  await game.tap("PetNewView/AddNode");
  await followGuide(game, GuidePet);
  clearBeds();
});

it("keeps the species filter over a reopening", async () => {
  await reopenHome();
  await game.tap("PetNewView/BtnFilter");
  await game.tap("PetNewView/Tab3");
  await game.tapAt({ x: 375, y: 1040 });
  await reopenHome();
  // The count before the slash must be a single digit: "斗牛(3/12)" matches, "斗牛(10/12)" does not.
  expect(game.text("PetNewView/eSelectLabel")).toMatch(/^斗牛\(\d\/\d+\)$/);
  // The label could be right while the list still shows every species, so the rows are checked as
  // well.
  expect(game.findAll("PetNewView/NameLabel").map((node) => game.text(node))).not.toContain("哈士奇");
});

it("survives failed feeds, counts the wait down, and feeds all steps at once", async () => {
  // The void drops the value that addChild returns, so the callback yields nothing.
  await game.onServer((visit) => void addChild(visit.player.pets, genesOfQuality(visit.random, "SR"), visit.now));
  await reopenHome();
  const [food = 0] = LoginData.petProp;
  // The first tap meets the failure and the second one repeats it on the same button, which
  // therefore has to stay usable on the home.
  game.failNext("/pet/feed", "status");
  await game.tap("PetNewView/FeedBtn");
  await game.play(1);
  await game.tap("PetNewView/FeedBtn");
  await game.see("PetsCultivatingView");
  await game.play(1);
  expect(game.text("PetsCultivatingView/RemainLabel")).toMatch(/^00:5\d$/);
  // About one second of the minute has gone, so at most 59 are left and 61 more outlast the
  // count-down.
  await game.play(61);

  // A refused request must end with the cultivating view closed, from where the home's button
  // leads in again.
  game.failNext("/pet/feed-all", "refused");
  await game.tap("PetsCultivatingView/eBtnAllFeed");
  await game.play(1);
  await game.tapAt({ x: 30, y: 900 });
  await game.play(1);
  expect(isOpen("PetsCultivatingView")).toBe(false);

  await game.tap("PetNewView/FeedBtn");
  await game.play(183);
  await tapIn("PetsCultivatingView", "eBtnAllFeed");
  await game.play(1);
  await tapIn("PetsCultivatingView", "BtnClose");
  await game.see(reveal);
  await game.play(2);
  await game.tapAt({ x: 30, y: 900 });
  const shown = game.findAll(`${reveal}/Value`).map((node) => Number(game.text(node)));
  // The highest id belongs to the pet that came last. The list is copied first because sort works
  // in place and would otherwise reorder the client's own roster.
  const [youngest] = [...pet.Data.adultList].sort((one, other) => other.id - one.id);
  // The reveal cuts values to one decimal instead of rounding them: 12.37 becomes 123.7, then 123,
  // then 12.3. Comparing numbers rather than texts makes "12.0" and "12" equal.
  expect(shown).toEqual(youngest!.prop1.map((value) => Math.floor(value * 10) / 10));
  await game.tap(`${reveal}/BtnClose`);
  // The difference covers all the feedings together, so a charge for either of the two failed
  // requests would show up here.
  expect(LoginData.petProp[0]).toBe(food - 270);
});

it("renews the merchant's offers after an exchange, and closes when he leaves", async () => {
  // Twenty seconds are long enough for one exchange and short enough to wait for the departure in
  // the same test.
  await game.onServer(({ player, now }) => void (player.petBusiness.endsAt = now + 20_000));
  await reopenHome();
  const ids = () => pet.Data.petBusiness?.list.map(({ id }) => id);
  await game.tap("PetNewView/ePetBusinessGate");
  await tapIn("PetsBusinessView", "BtnExchange");
  await skipReveal();
  expect(ids()).toEqual([4, 5, 6]);
  await game.until(() => !isOpen("PetsBusinessView"), 20);
  expect(pet.Data.petBusiness).toBeNull();
});

it("opens the first box free, then for a video, and a better one for stones", async () => {
  await reopenHome();
  await game.tap("PetNewView/btn_box");
  // The order matters: the same button is free the first time and costs the video card the second
  // time, and the dearer box comes last.
  for (const button of ["BtnFree", "BtnFree", "Box4/BtnKey"]) {
    await tapIn("PetBoxView", button);
    await skipReveal();
  }
  expect([LoginData.petBoxKeys[0], LoginData.videoCard]).toEqual([0, 0]);
  // Both labels show the stones left after the three openings, here 222, the second one next to
  // the price of 100.
  expect(game.text("PetBoxView/Gems")).toBe("222");
  expect(game.text("Box4/Counter")).toBe("222/100");
});

it("warns before a full roster loses pets, and lists those that left", async () => {
  await game.onServer(crowd);
  await reopenHome();
  await game.tap("PetNewView/btn_box");
  await tapIn("PetBoxView", "Box2/BtnKey");
  await tapIn("PetBoxMoreView", "BtnMany");
  await game.see("ComAlert");
  // The alert must come before the request; had the boxes been opened already, the warning could
  // no longer prevent the loss.
  expect(game.sent("/pet-box/open-v2")).toHaveLength(0);
  await tapIn("ComAlert", "BtnConfirm");
  await game.see("ComReward");
  await game.play(3);
  await game.tapAt({ x: 30, y: 900 });
  await game.see("PetsSellMoreView");
  expect(game.findAll("PetsSellMoreView/eRedNode")).toHaveLength(5);
  expect(isOpen("PetBoxMoreView")).toBe(false);
  await tapIn("PetsSellMoreView", "BtnReward");
  await game.play(3);
});

it("counts a friend's boost once, lets townspeople fill up, and gives one pet a day", async () => {
  const friend = await game.addPlayer(1002);
  await game.onServer((visit) => void (visit.of(1002)!.player.bag.prestige = 0));
  // Sent twice in a row below, after which the server must still list a single supporter.
  const help = () => friend.send("/pet/boost/help", { shareCode: LoginData.shareCode });
  await help();
  await help();
  await game.onServer(({ player, now }) => {
    expect(player.petBoost.supporters).toEqual([{ uid: 1002, isNew: true }]);
    // Moves the start of the boost back by one hour (3,600,000 ms), which gives the townspeople
    // time to fill it up without the clock being moved.
    player.petBoost.openedAt = now - 3_600_000;
  });
  const open = () => openWithReply(ServerMsg.pet_boost_show, ViewType.PetsBoostView);
  open();
  await tapIn("PetsBoostView", "BtnGot");
  await game.see(reveal);
  expect(game.text(`${reveal}/Pedigree`)).toBe("54%");
  await skipReveal();
  // The roster is still full from the previous test, so a new pet pushes another out and this view
  // follows the reveal.
  await tapIn("PetsSellView", "BtnClose");
  await game.play(3);
  open();
  await game.see("PetsBoostView");
  // On the second visit the button is still there but disabled, which is how the limit of one pet
  // a day shows.
  expect(game.find("PetsBoostView/BtnGot")?.getComponent(Button)?.interactable).toBe(false);
});

it("opens a box after a failed request and another box without a second video", async () => {
  UIView._ins.closeAllView();
  await game.goto("petBoxView");
  // The video card was spent earlier, so the box now needs a real advert. The spy counts these
  // over the failed attempt, the other box in between and the repeated attempt: one video must
  // last for all of it.
  const adverts = vi.spyOn(AdManager._ins, "showVideo");
  game.failNext("/pet-box/open", "unsent");
  await tapIn("PetBoxView", "BtnFree");
  await game.play(1);
  await tapIn("PetBoxView", "Box3/BtnKey");
  await skipReveal();
  await tapIn("PetsSellView", "BtnClose");
  await tapIn("PetBoxView", "BtnFree");
  await skipReveal();
  expect(adverts).toHaveBeenCalledOnce();
});

it("offers the free box again at midnight, also to a player who is looking at the boxes", async () => {
  UIView._ins.closeAllView();
  await game.goto("petBoxView");
  await game.see("PetBoxView");
  expect(game.find("PetBoxView/BtnFree/VideoIcon")).toBeTruthy();
  await game.skip({ hours: 16 });
  await game.until(() => !game.find("PetBoxView/BtnFree/VideoIcon"));
  // The wait above would also end if the whole button had vanished together with its icon, so the
  // button itself is checked too.
  expect(game.find("PetBoxView/BtnFree")).toBeTruthy();
});

it("still offers the free box after another feature's reply with keys", () => {
  // Hands the client the key counts it already holds. Nothing has changed, so the offer in the
  // view left open by the previous test must stay.
  DataProxy.takeTotals({ petBoxKeys: LoginData.petBoxKeys });
  expect(game.find("PetBoxView/BtnFree")).toBeTruthy();
});

it("takes no key for the free box when another device has just opened it", async () => {
  game.onServer(({ player }) => {
    // Changed behind the client's back: its view still offers the free box while the server
    // already counts today's as taken. The one key is the bait that must not be used in its place.
    player.bag.petBoxKey1 = 1;
    player.today["petBox:free"] = 1;
  });
  await game.tap("PetBoxView/BtnFree");
  await game.until(() => !game.find("PetBoxView/BtnFree"));
  expect(game.onServer(({ player }) => player.bag.petBoxKey1)).toBe(1);
});
