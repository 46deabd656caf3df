/*
 * Plays the ways in which two pets can be paired: at home, through a townsperson's post, by a post
 * to the world, and privately with another player. The other side is either the server's
 * townspeople, who act as time is skipped, or a second player who sends requests directly.
 * Progress is read from the buttons a view offers and from the kinds of cards in the conversation.
 * The tests share one player, so most of them begin by closing all views and emptying the beds.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button } from "#engine";
import { pet } from "#pets/model/PetsProxy.ts";
import { chat } from "#social/chat/ChatProxy.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";
import { press } from "./roster.views.ts";

const game = new Game();
/**
 * Card types of the chosen conversation in their stored order; ordinary messages are left out by
 * the limit of 70. The tests compare whole lists, so a card that is replaced shows as well as one
 * that is added.
 */
const kinds = () => chat.privateMsgData.map(({ type }) => type).filter((type) => type > 70);
const pickFirst = (view: string) => press(game, `${view}/BtnAdd`, [`${view}/PetList`, 0]);

/**
 * Without the emptied beds, children of earlier tests would take up the room that the next pairing
 * needs.
 */
async function goAfresh(code: string) {
  UIView._ins.closeAllView();
  game.onServer(({ player }) => (player.pets.children = []));
  await game.play(1);
  await game.goto(code);
  await game.play(1);
}

async function seeNewborn() {
  await game.see("PetsPairAnimView");
  // Gives the pairing animation time to run out and hand over to the view of the newborn.
  await game.play(3.6);
  await game.see("PetsCultivatingView/TipPedigree");
}

async function passMinutes(minutes: number) {
  // The clock jumps first; the two seconds played afterwards let the client take in what has
  // happened meanwhile.
  await game.skip({ minutes });
  await game.play(2);
}

beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    visit.player.pets.children = [];
    setGuideStep(visit, GuideEventType.GuidePet, 10);
  }),
);
afterAll(() => game.stop());

it("guides the first pairing to its child, and lets the parents rest", async () => {
  await game.goto("pet");
  await followGuide(game, GuideEventType.GuidePet);
  expect(pet.Data.childList).toMatchObject([{ species: 10010 }]);
  // Exactly the two parents may be resting; the rest of the roster stays available.
  expect(pet.Data.adultList.filter(({ status }) => status[1])).toHaveLength(2);
});

it("answers a townsperson's post, and collects the child in their conversation", async () => {
  await goAfresh("chat");
  await game.scrollTo("ChatView/BtnPetCard");
  await press(game, "ChatView/BtnPetCard");
  await pickFirst("PetsPairChatView");
  await press(game, "PetsPairChatView/BtnSure");
  expect(kinds()).toEqual([74]);
  await passMinutes(1);
  // After a minute the answer's card 74 has given way to 75 and 80. Collecting the child below
  // turns 80 into 78 and leaves 75 alone.
  expect(kinds()).toEqual([75, 80]);
  await press(game, "ChatView/BtnPetCard");
  await seeNewborn();
  expect(kinds()).toEqual([75, 78]);
});

it("posts to the world, where a townsperson answers", async () => {
  await goAfresh("worldMating");
  await pickFirst("PetsPairInfoView");
  // These characters have a meaning of their own in URLs and forms, so a missing or doubled
  // encoding would change the text that is compared below.
  await game.type("PetsPairInfoView/Input", "50%+a&b=c;");
  await press(game, "PetsPairInfoView/BtnSend", "PetNewView/BtnPair");
  expect(chat.ChatMsgData.worldChatList.findLast(({ uid }) => uid === 1001)?.content).toMatchObject({
    msg: "50%+a&b=c;",
  });
  // A running post can be cancelled but not sent again. After cancelling, the send button is back
  // yet disabled, hence the ten minutes skipped before the next attempt.
  expect(game.find("PetsPairInfoView/BtnSend")).toBeNull();
  await press(game, "PetsPairInfoView/BtnCancel", "PetNewView/BtnPair");
  expect(game.find("PetsPairInfoView/BtnSend")?.getComponent(Button)?.interactable).toBe(false);

  await passMinutes(10);
  await goAfresh("worldMating");
  await pickFirst("PetsPairInfoView");
  // The answer gets lost although the server has taken the post, so the cancel button must appear
  // all the same.
  game.failNext("/pet/mate/send-msg", "lost");
  await press(game, "PetsPairInfoView/BtnSend");
  await game.play(1);
  expect(game.find("PetsPairInfoView/BtnCancel")).toBeTruthy();
  await passMinutes(4);
  // Once a townsperson has answered, there is nothing left to cancel or send, and the way leads
  // through the conversation.
  expect(["BtnCancel", "BtnSend"].map((name) => game.find(`PetsPairInfoView/${name}`))).toEqual([null, null]);
  await press(game, "PetsPairInfoView/BtnClose", "PetNewView/BtnGo");
  await game.play(1);
  await press(game, "ChatView/BtnPetCard", "PetsPairChatView/BtnSure");
  await seeNewborn();
});

it("pairs privately with another player", async () => {
  const other = game.addPlayer(1002);
  const petId = (await other.send("/pet/show-adults", {})).adultList![3]!.id;
  await goAfresh("chat");
  services.addPrivate?.(1002);
  await game.play(1);
  await press(game, "ChatView/BtnPet");
  await pickFirst("PetsPairInfoView");
  game.failNext("/pet/mate/send-private", "lost");
  await press(game, "PetsPairInfoView/BtnSend", "ChatView/BtnPetCard");
  // The card in the conversation is the player's own request, which the player cannot confirm.
  expect(game.find("PetsPairChatView/BtnSure")?.getComponent(Button)?.interactable).toBe(false);
  await press(game, "PetsPairChatView/BtnClose");

  await other.send("/pet/mate/confirm-new", { fid: 1001, petId });
  await game.play(1);
  await press(game, "ChatView/BtnPetCard", "PetsPairChatView/BtnSure");
  await seeNewborn();
  // Each side collects its own child. The status stays at 3 after the first has done so and
  // returns to 0 when the other player has fetched theirs too.
  expect(chat.selecteData?.mateStatus).toBe(3);
  expect((await other.send("/pet/mate/got-child", { fid: 1001 })).addChild).toBeDefined();
  await game.play(1);
  expect([chat.selecteData?.mateStatus, kinds()]).toEqual([0, [72, 75, 78]]);
});

it("opens the confirmation afresh after a card's go button has hidden it, and cancels an answer", async () => {
  await goAfresh("chat");
  const other = game.addPlayer(1003);
  const petId = (await other.send("/pet/show-adults", {})).adultList![0]!.id;
  await other.send("/pet/mate/send-private", { fid: 1001, petId, msg: "hi" });
  services.addPrivate?.(1003);
  await game.play(1);
  await press(game, "ChatView/BtnPetCard");
  expect(game.find("PetsPairChatView/BtnCancel")).toBeTruthy();
  await press(game, "PetsPairChatView/BtnAdd");
  // Hides the view with the picker still open, as a card's button does, instead of closing it.
  // Opened again, it must show the two owners and no leftover picker.
  UIView._ins.hideView(ViewType.PetsPairChatView);
  await game.play(1);
  await press(game, "ChatView/BtnPetCard");
  expect(game.find("PetsPairChatView/Owners")?.children).toHaveLength(2);
  expect(game.find("PetsPairChatView/PetPicker")).toBeNull();
  await pickFirst("PetsPairChatView");
  game.failNext("/pet/mate/confirm-new", "lost");
  // The lost answer leaves the confirmation standing on the server, so opening the card again has
  // to offer its cancellation.
  await press(game, "PetsPairChatView/BtnSure", "ChatView/BtnPetCard", "PetsPairChatView/BtnCancel");
  expect([chat.selecteData?.mateStatus, kinds()]).toEqual([0, [72, 76, 79]]);
  expect(pet.Data.adultList.filter(({ fid }) => fid === 1003)).toEqual([]);
});

it("says so when there is no pet to choose", async () => {
  await goAfresh("worldMating");
  // The splice empties the roster on the server and returns the pets, which are put back at the
  // end.
  const adults = game.onServer(({ player }) => player.pets.adults.splice(0));
  await press(game, "PetsPairInfoView/BtnAdd");
  expect(game.text("PetsPairInfoView/PetPicker")).toContain("这里还没有宠物");
  game.onServer(({ player }) => player.pets.adults.push(...adults));
});
