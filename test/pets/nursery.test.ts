/*
 * Follows children in their beds from birth to the reveal: the breeder's help, feeding by a clock
 * that differs from the server's, and the request for a rating. The tests share one game, and the
 * second feeds the child that the first has bred, so their order matters; the third replaces the
 * children itself in each round.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { Button } from "#engine";
import { formatPedigree, pet } from "#pets/model/PetsProxy.ts";
import { genesOfQuality } from "../../server/pets/breeding.ts";
import { addChild } from "../../server/pets/nursery/beds.ts";
import { Game } from "../driver.ts";
import { hireBreeder } from "./home.views.ts";
import { press } from "./roster.views.ts";

const game = new Game();

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    visit.player.pets.children = [];
    hireBreeder(visit);
  }),
);
afterAll(() => game.stop());

it("lets the breeder raise a newborn's pedigree, and returns his badge to the home", async () => {
  await game.goto("pet");
  await press(game, "PetNewView/AddNode");
  await game.tap("PetItem1/BtnAdd");
  await game.play(0.05);
  // Looked at a twentieth of a second after the tap, while the card's button is still swollen; the
  // usual pause of press would miss it.
  expect(game.find("PetList/PetsCardItem")!.findComponent(Button)!.node.squeeze).toBeGreaterThan(1);
  await press(game, ["PetsPairView/PetList", 9], ["PetsPairView/PetList", 10]);
  await press(game, "PetsPairView/BtnPair");
  await game.see("PetsCultivatingView/BtnStaff");
  const { basePedigree, pedigree } = pet.Data.childList[0]!;
  expect(pedigree).toBeGreaterThan(basePedigree);
  // The label starts with the pedigree before the breeder's help and reaches the raised one a
  // moment later, so it is read twice with a pause between.
  expect(game.text("PetsCultivatingView/Pedigree")).toBe(formatPedigree(basePedigree));
  await game.play(1.5);
  expect(game.text("PetsCultivatingView/Pedigree")).toBe(formatPedigree(pedigree));
  await press(game, "PetsCultivatingView/BtnClose");
  expect(game.find("PetNewView/BtnStaff")).not.toBeNull();
});

it("feeds a child as soon as its bed offers it, although the count-down runs ahead of the server", async () => {
  await press(game, "PetNewView/FeedBtn");
  await game.play(1);
  await game.tapAt({ x: 30, y: 900 });
  await game.until(() => game.find("PetNewView/FeedBtn"), 61);
  // The client already offers the feeding while the server still has 900 ms to go. The tap must
  // nevertheless count, which the stage of 2 proves.
  game.onServer(({ player, now }) => (player.pets.children[0]!.dueAt = now + 900));
  await press(game, "PetNewView/FeedBtn");
  expect(pet.Data.childList[0]?.stage[0]).toBe(2);
  await game.play(1);
  await game.tapAt({ x: 30, y: 900 });
  await game.play(1);
});

it("asks for a rating after the first SSR pet only", async () => {
  const asked: boolean[] = [];
  // The second SSR tells "the first SSR pet" apart from "each SSR pet", and the SR before them
  // shows that quality matters.
  for (const quality of ["SR", "SSR", "SSR"] as const) {
    await press(game, "PetNewView/BtnBack");
    // Done while the home is closed, so that it opens with the new child. The breeder is
    // dismissed, and with one step done a single feeding completes the upbringing.
    game.onServer(({ player: { pets }, random, now }) => {
      pets.children = [];
      pets.breederUntil = 0;
      addChild(pets, genesOfQuality(random, quality), now, "first").stepsDone = 1;
    });
    await game.goto("pet");
    await press(game, "PetNewView/FeedBtn");
    await game.play(1);
    await press(game, "PetsCultivatingView/BtnClose");
    await game.play(8);
    await press(game, "PetsCultivatingFinishView/BtnClose");
    asked.push(Boolean(game.find("SurveyView")));
    // The rating has to be closed when it appears, or it would cover the button with which the
    // next round begins.
    if (game.find("SurveyView")) await press(game, "SurveyView/BtnClose");
  }
  expect(asked).toEqual([false, true, false]);
});
