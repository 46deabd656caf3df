/*
 * Plays the pets' yard in one game that the whole suite shares. The server's player is seeded
 * before the start; after that the driver taps and lets time pass, while the checks read the view
 * tree, the walkers and the client's pet model directly. The tests depend on their order: the
 * first closes all views, the second opens the yard again, and the bump, training and manager
 * tests go on in that open yard until the last one destroys it.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { distance, tween } from "#engine";
import { pet } from "#pets/model/PetsProxy.ts";
import { PetGuideStep } from "#pets/nursery/guide.ts";
import { takePushedPet } from "#pets/pairing/context.ts";
import { PetsMap } from "#pets/yard/PetsMap.ts";
import type { PetsView } from "#pets/yard/PetsView.tsx";
import { setGuideStep } from "../../server/guide/progress.ts";
import { genesOfQuality } from "../../server/pets/breeding.ts";
import { addChild } from "../../server/pets/nursery/beds.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { openYard } from "./helpers.views.ts";

const game = new Game();
/**
 * A function, not a constant, because the yard is closed and opened again between tests. Without
 * an open yard the access throws.
 */
const walkers = () => UIView._ins.getViewComponent<PetsView>(ViewType.PetsView)!.walkers.pets;

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    // The list is emptied first, so that no child which this kind of player may bring along can
    // stand beside the one added for the guide.
    const { pets } = visit.player;
    pets.children = [];
    addChild(pets, genesOfQuality(visit.random, "R"), visit.now, "first");
    setGuideStep(visit, GuideEventType.GuidePet, 2);
  }),
);
afterAll(() => game.stop());

it("walks the pet guide, whose two dogs stand in for the others until the pairing", async () => {
  openYard();
  await followGuide(game, GuideEventType.GuidePet, { until: 10 });
  expect(game.findAll("PetsView/PetsItem")).toHaveLength(2);
  // The parents may be chosen in any order.
  const chooseOther = async () => game.tap(await game.row("PetsPairView/PetList", 1));
  await followGuide(game, GuideEventType.GuidePet, { at: { [PetGuideStep.firstParent]: chooseOther } });
  expect(game.findAll("PetsView/PetsItem")).toHaveLength(pet.Data.adultList.length);
  UIView._ins.closeAllView();
  await game.play(1);
});

it("keeps walking pets on the lawn and off the decorations", async () => {
  openYard();
  await game.see("PetsView");
  await game.play(0.5);
  const map = game.find("PetsView/PetsMap")!.getComponent(PetsMap)!;
  const starts = walkers().map(({ node }) => node.position);
  // Fifteen looks, two seconds apart, cover 30 seconds of walking. Comparing the filtered list
  // with [] makes a failure show the walkers that strayed.
  for (let step = 0; step < 15; step++) {
    await game.play(2);
    expect(walkers().filter(({ node }) => !map.isInCollider(node.position))).toEqual([]);
  }
  // Pets that all stood still would pass the loop above, so at least one must end more than 50
  // units from its start.
  expect(walkers().some(({ node }, index) => distance(node.position, starts[index]!) > 50)).toBe(true);
  expect(map.isLineInCollider({ x: -200, y: -400 }, { x: -200, y: -100 })).toBe(false);
});

it("stops a pet that bumps into another, and lets one heart rise at a time", async () => {
  const [one, other] = walkers();
  for (const extra of walkers().slice(2)) extra.node.active = false;
  for (const walker of [one!, other!]) walker.isRuning = true;
  EventCenter.dispatchEvent(EventConst.PetBetweenEventStart, { pet1: one!, pet2: other! });
  one!.node.position = { x: -150, y: -90 };
  other!.node.position = { x: 50, y: -90 };
  await game.play(0.1);
  one!.animRun(0);
  // Undisturbed, the tween would carry the pet from x = -150 past the other at 50 and reach 200
  // after one second. Still being left of 0 after 1.2 seconds shows that the bump ended the
  // movement as well as the running.
  tween(one!.node).to(1, { x: 200 }).start();
  await game.play(1.2);
  expect([one!.isRuning, one!.node.x < 0]).toEqual([false, true]);

  await game.tapAt(other!.node.toWorld({ x: 20, y: 60 }));
  expect(game.findAll("PetsView/HeartItem")).toHaveLength(1);
  await game.play(1);
  expect(game.findAll("PetsView/HeartItem")).toHaveLength(0);
});

it("does not bring back a released pet that a partner's push still names", () => {
  takePushedPet({ ...pet.Data.adultList[0]!, id: 9999 });
  expect(pet.Data.adultList.map(({ id }) => id)).not.toContain(9999);
});

it("refuses the training without enough good pets, and closes the manager with itself", async () => {
  // A need of 99 is meant to exceed what the player owns. The refusal has to come before any
  // request, hence the empty list of sent ones.
  Object.assign(pet.Data, { unlockTrain: 0, unlockTrainNeedSSR: 99 });
  await game.tap("PetsView/btn_train");
  expect(game.sent("/pet/train/unlock")).toEqual([]);
  await game.tap("PetsView/btn_manager");
  await game.see("PetsManagerView");
  await game.play(0.5);
  // Only the yard is destroyed by name. The manager is still open then, so finding every view
  // hidden proves that it went along.
  UIView._ins.destroyView(ViewType.PetsView);
  await game.play(1);
  expect(UIView._ins.isHideAllView()).toBe(true);
});
