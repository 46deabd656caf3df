import { afterAll, beforeAll, expect, it } from "vitest";
import { slingshot } from "#games/slingshot/SlingshotProxy.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop());

it("accepts a request, sets a remark and gives items", async () => {
  await game.goto("friend");
  await game.see("FriendView");
  await game.tap(game.findAll("FriendView/Tab")[1]!);
  await game.tap("FriendView/BtnAccept");
  await game.tap(game.findAll("FriendView/Tab")[0]!);
  expect(game.text("FriendView/Count")).toContain("7/50");

  await game.tap(await game.row("FriendView/Friends", 0, "Head"));
  await game.tap("PlayerInfoView/BtnNotes");
  await game.type("ChangeNotesView/Input", "a&b=c");
  await game.tap("ChangeNotesView/BtnOk");
  await game.play(1);
  expect(game.text("PlayerInfoView/Name")).toContain("a&b=c（");

  for (const step of ["PlayerInfoView/BtnChat", "ChatView/BtnGive", "ChatJigsawView/Items/Gift1"]) await game.tap(step);
  await game.tap("ChatMoreJigsawView/BtnMore");
  await game.tap("ChatMoreJigsawView/BtnOk");
  await game.play(1);
  expect(slingshot.SlingshotData.bags[0]).toBe(5);
});
