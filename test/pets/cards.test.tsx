/*
 * Checks the cards, species tabs and rising numbers that pet pickers are made of, on a small
 * picker built just for this. The server gives the player two pets, the client fetches them, and
 * the tabs then feed the list whose cards record their taps. The last tests leave the picker and
 * look at the explore dot and at what a new login keeps. Pets and taps carry over from test to
 * test, so the order counts.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { clock, Label, Node, stage } from "#engine";
import { cardParts, PetsCardItem, petCards } from "#pets/card/PetsCardItem.tsx";
import { SpeciesTabs } from "#pets/card/PetsPairTitleItem.tsx";
import { aniNum2 } from "#pets/card/riseMark.tsx";
import { getPetAdultGenusList, pet, type RosterEntry, takePets } from "#pets/model/PetsProxy.ts";
import { PetNewCtl } from "#pets/PetNewCtl.ts";
import { genesOfQuality } from "../../server/pets/breeding.ts";
import { givePets } from "../../server/pets/replies.ts";
import { Game } from "../driver.ts";

const game = new Game();
/**
 * Collects, for each tap on a card, whether its pet could be chosen at that moment.
 */
const tapped: boolean[] = [];
let list!: BaseList<RosterEntry>;
let tabs!: SpeciesTabs;
let picker!: Node;

/** A picker as the pairing screens build it, with an offered husky and a resting shiba. */
beforeAll(async () => {
  await game.start("1001", "settled", (visit) => {
    givePets(visit, [
      genesOfQuality(visit.random, "S", { species: 10010 }),
      genesOfQuality(visit.random, "N", { species: 10020 }),
    ]);
    const [husky, shiba] = visit.player.pets.adults;
    husky!.pairing = { state: "offered", fid: 0 };
    // 7,000,000 ms are 1 hour, 56 minutes and 40 seconds, which the card shows as 1时56分.
    shiba!.restsUntil = visit.now + 7_000_000;
  });
  HttpServer._ins.getReq(ServerMsg.pet_show_adults, {}, takePets);
  // The tabs and the list read the client's pets, so these have to arrive before the picker is
  // built.
  await game.until(() => pet.Data.adultList.length);
  picker = stage.root.add(
    <Node name="Picker" x={375} y={667}>
      <SpeciesTabs
        ref={(made) => (tabs = made)}
        y={400}
        onSelect={({ genus, species }) => list.setDataProvider(getPetAdultGenusList(genus, species))}
      />
      <BaseList<RosterEntry>
        ref={(made) => (list = made)}
        item={petCards(cardParts.pairing, (card) => tapped.push(card.isCanCheck()))}
        layoutType="vertical"
        size={[200, 600]}
      />
    </Node>,
  );
  // Comes after the picker is on the stage, because selecting a tab uses `list`, which is set by
  // its ref.
  tabs.reset();
  await game.play(0.2);
});
// The last test hands the client another account.
afterAll(() => game.stop({ compareHoldings: false }));

/**
 * Gives undefined for a missing node instead of failing, which the case without a mark relies on.
 */
const words = (path: string) => game.find(path)?.getComponent(Label)?.string;
const firstCard = () => list.getItemByIndex(0)!;

it("withdraws an offer from its card, which frees the pet", async () => {
  expect(firstCard().getComponent(PetsCardItem)?.isCanCheck()).toBe(false);
  await game.tap("Picker/BtnRecall");
  await game.until(() => !game.find("Picker/InPairNode"));
  expect(game.onServer(({ player }) => player.pets.adults[0]?.pairing)).toBeNull();
  await game.tap(firstCard());
  // The refused state was read directly and not by a tap, so this is the first entry.
  expect(tapped).toEqual([true]);
});

it("filters by species, and frees a resting pet when its time is over, also in the background", async () => {
  await game.tap(game.find("Picker/TitleList")!.findComponents(BaseList)[0]!.getItemByIndex(2)!);
  expect(list.listData).toMatchObject([{ species: 10020 }]);
  expect(game.text("Picker/CannotTimeLabel")).toBe("1时56分");
  await game.tap(firstCard());
  // Two hours outlast the rest. The short play after it gives the card time to notice the end by
  // itself.
  await game.skip({ hours: 2 });
  await game.play(1.1);
  expect(game.find("Picker/CannotCheck")).toBeNull();
  await game.tap(firstCard());
  expect(tapped.slice(-2)).toEqual([false, true]);
});

// Fractions get two decimals and whole numbers none. 12,345.6 is 1.23456 times ten thousand and
// becomes 1.23万. A rise of 0.005 is too small to show, so no mark appears.
it.each([
  [2.5, "+2.50"],
  [3, "+3"],
  [12_345.6, "+1.23万"],
  [0.005, undefined],
])("floats a rise of %s as %s", async (delta, shown) => {
  aniNum2(delta, firstCard(), picker);
  expect(words("Picker/RiseMark")).toBe(shown);
  await game.play(1.3);
  expect(game.find("Picker/RiseMark")).toBeNull();
});

it("lights the explore dot again on the same day of another month, until all stages are passed", () => {
  FileCtl.setUserValue("selectWayBtn", clock.now);
  expect(PetNewCtl.selectRedShow()).toBe(false);
  // `setFullYear` returns a timestamp, the same kind of value as before, with day and month
  // unchanged but the year 2020. Comparing the day alone would wrongly call it today.
  FileCtl.setUserValue("selectWayBtn", new Date(clock.now).setFullYear(2020));
  expect(PetNewCtl.selectRedShow()).toBe(true);
  // Having no enemy team left stands for having passed the stages, which puts the dot out whatever
  // the date.
  LoginData.selectRoad!.enemyTeam = undefined;
  expect(PetNewCtl.selectRedShow()).toBe(false);
});

it("keeps the pets over a re-entry, and forgets them for another account", () => {
  // The same uid counts as a re-entry and keeps both pets. Another uid starts from an empty list
  // and takes its dots from the new login data.
  DataProxy.dealLoginData({ uid: LoginData.uid });
  expect(pet.Data.adultList).toHaveLength(2);
  DataProxy.dealLoginData({ uid: 1002, petDot: [0, 1] });
  expect(pet.Data).toMatchObject({ adultList: [], samePetLimit: 1, petDot: [0, 1] });
  DataProxy.dealLoginData({ uid: 1001 });
});
