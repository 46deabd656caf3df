/*
 * Checks how ranking rows are drawn and when `show` calls back: after the pop-in for a new
 * ranking, at once for a repeated or an empty one. Entries are plain numbers that serve as both
 * rank and uid, so entry 40 is the player's own.
 */
import { expect, it, vi } from "vitest";
import { Label, type Node, Sprite } from "#engine";
import { mount, named, play } from "../../../../test/pieces.ts";
import { LoginData } from "../../state/LoginData.ts";
import { Ranking } from "./Ranking.tsx";
import { RankRow } from "./RankRow.tsx";

LoginData.uid = 40;
const row = (rank: number) => <RankRow rank={rank} player={{ uid: rank, name: "Lee" }} />;
const ranking = () => mount(<Ranking<number> size={[580, 700]} row={row} />).findComponent(Ranking<number>)!;
const pictures = (node: Node) => node.findComponents(Sprite).map(({ src }) => src);

it("gives medals to the first three, highlights the player and prefers a friend's remark", () => {
  LoginData.friendRemarks = { 4: "Pal" };
  const [third, fourth, own] = [3, 4, 40].map((rank) => mount(row(rank))) as [Node, Node, Node];
  expect(pictures(third)).toContain("image/comRank/rank_icon3");
  expect(named(fourth, "Medal")).toBeUndefined();
  expect(fourth.findComponents(Label).map(({ string }) => string)).toEqual(expect.arrayContaining(["4", "Pal"]));
  expect([own, fourth].map((node) => pictures(node).includes("image/comRank/row_own"))).toEqual([true, false]);
});

it("scrolls to a row, pops the rows in and then calls back", () => {
  const [shown, done] = [ranking(), vi.fn()];
  shown.show(
    Array.from({ length: 200 }, (_, index) => index + 1),
    { index: 39, done },
  );
  // The rows pop in over time, so `show` returns before the callback.
  expect(done).not.toHaveBeenCalled();
  play(1);
  expect(done).toHaveBeenCalledOnce();
  // Row 39 starts 39 * (124 + 8) = 5148 down, far outside a list 700 high, so it has to be
  // scrolled to.
  expect(shown.list.getItemByIndex(39)).toMatchObject({ scale: 1, opacity: 255 });
});

it("stays where the player reads when the same ranking comes again, and calls back", () => {
  const [shown, done] = [ranking(), vi.fn()];
  const entries = Array.from({ length: 200 }, (_, index) => index + 1);
  // 0 counts as a name for the ranking, since only undefined means none.
  shown.show(entries, { of: 0 });
  shown.list.scrollToIndex(39);
  const { y } = shown.list.scrollView.offset;
  // The second `show` builds a new list, so the old offset must be carried over; no `play` is
  // needed before the callback.
  shown.show(entries, { of: 0, done });
  expect([shown.list.scrollView.offset.y, done.mock.calls.length]).toEqual([y, 1]);
});

it("pins an unlisted player under an empty ranking, and calls back at once", () => {
  const [shown, done] = [ranking(), vi.fn()];
  // An own entry of 0 is still pinned, and its rank of 0 puts the text key on the badge.
  shown.show([], { own: 0, done });
  expect(done).toHaveBeenCalledOnce();
  expect(named(shown.node, "Empty")).toBeDefined();
  expect(named(shown.node, "Own")!.findComponent(Label)!.text).toBe("ui_rank2");
});
