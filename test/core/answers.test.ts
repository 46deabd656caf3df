/*
 * Checks that pictures which do not look like plain buttons still answer a tap. Each row names a
 * way into a view, a node in it and the node that the tap must bring up. The rows run in one game,
 * so each leaves its view at the end.
 */
import { afterAll, beforeAll, it } from "vitest";
import { middleOf } from "../driver/screen.ts";
import { leave } from "../driver/ways.ts";
import { Game } from "../driver.ts";
import { ways } from "../monkey/starts.ts";

const game = new Game();
beforeAll(() => game.start("1001", "veteran"));
afterAll(() => game.stop({ compareHoldings: false }));

// Pictures that look like buttons, and what a tap on their middle brings up.
it.each([
  ["GuildMainView (hall)", "guildCoin", "ComIconBubble"],
  ["GuildMainView (hall)", "ExpBox3/Icon", "ComIconBubbleRewards"],
  ["GuildMainView (tasks)", "TaskBox/Box", "Tip"],
  ["PetSmashView", "petTicketIcon", "PetSmashTipAddView"],
  ["PetSmashView", "Team/PetFigure", "PetLineupView"],
  ["SlingshotView (visiting)", "Box1", "Toast"],
  ["JigsawView (row menu)", "BtnUse", "Tip"],
  ["GuildGoldWashPetLineupView", "TeamPets/Add", "Toast"],
  ["SelectWayView", "IdleFood", "PetOnHookView"],
  ["PetsPairInfoView (chosen)", "PetNode/PetsCardItem", "PetPicker"],
  ["ParkingStickView", "ParkingStickView/Owner", "PlayerInfoView"],
  ["PetsPairChatView (chosen)", "FriendPet/PetsCardItem", "ComIconBubble"],
  ["ParkingView (home)", "site2/car/headImg", "ParkingExpelView"],
  ["ParkingScoreView", "Ready", "ComReward3"],
  ["MergeAtlas", "Unknown", "ComReward3"],
  ["MergeGoodsInfo", "Unknown", "ComIconBubble"],
  ["PetPeakView (result)", "FeaturedFight/PetTeamItem", "ComIconBubble"],
  ["SlingshotExchangeView", "Counts/Icon", "ComIconBubble"],
])("%s: a tap on %s opens %s", async (title, path, answer) => {
  // The title must match a way's title exactly; with a misspelt one, find gives undefined and the
  // row fails in follow.
  const way = ways.find((other) => other.title === title)!;
  await game.follow(way);
  const node = game.findAll(path)[0]!;
  // Taps a point of the screen instead of the node itself, so the test also notices when something
  // else lies over the middle of the picture.
  await game.tapAt(middleOf(node)!);
  await game.see(answer);
  // Goes back out, so that the next row does not start behind this view or its pop-up.
  await leave(game, way.view);
});
