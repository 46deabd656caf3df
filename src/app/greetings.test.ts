/*
 * Checks which views greet a returning player, and in what order. The features are registered as
 * in the game, but `showView` is replaced by a spy that opens and closes at once, so only its
 * calls are compared. The tests share the global `LoginData`, so they move its day count forward
 * from the current value and never set it to a fixed one.
 */
import { expect, it, vi } from "vitest";
import { greet } from "#core/flows/greetings.ts";
import { addFeatures, services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { type OpenOptions, UIView } from "#core/view/UIView.tsx";
import { bareIsland } from "#town/model/bareIsland.ts";
import { features } from "./features.ts";

addFeatures(features);
// Empty modules stand under the names of the two views, so nothing of them is loaded.
addPrefabFiles({ "OfflineView.tsx": async () => ({}), "DailyWelfareView.tsx": async () => ({}) });
services.isGuideEnd = () => true;

/** Views that the player closes as soon as they are open. */
function watchViews() {
  const shown = vi
    .spyOn(UIView._ins, "showView")
    .mockImplementation((_view, _layer, { openCall, closeCall }: OpenOptions = {}) => {
      // Both callbacks run within the call, so a greeting that waits for one view to close can go
      // on to the next.
      openCall?.();
      closeCall?.();
    });
  // Spying again on a method that is already spied on returns the same spy, which still holds the
  // calls of the test before.
  shown.mockClear();
  return shown;
}

it.each([
  ["earnings, then the sign-in", 9, false, [ViewType.OfflineView, ViewType.DailyWelfareView]],
  ["the sign-in alone", 0, false, [ViewType.DailyWelfareView]],
  ["nothing", 0, true, []],
])("greets a player who returns with %s", async (_, gold, todaySign, views) => {
  const shown = watchViews();
  // A sign-in that was closed comes back only on the next day.
  LoginData.manageDay = { cnt: LoginData.manageDay.cnt + 1, isFirst: 1 };
  Object.assign(LoginData, { todaySign, island: { ...bareIsland, offlineInfo: { ...bareIsland.offlineInfo, gold } } });
  await greet(true);
  expect(shown.mock.calls.map(([view]) => view)).toEqual(views);
});

it("greets with the sign-in once a day, whether the player has signed or not", async () => {
  const shown = watchViews();
  Object.assign(LoginData, { todaySign: false, island: bareIsland });
  // The days go forward, stay twice and go forward again. Only the first and the fourth greeting
  // fall on a new day, which makes two views in four calls.
  for (const daysLater of [1, 0, 0, 1]) {
    LoginData.manageDay = { cnt: LoginData.manageDay.cnt + daysLater, isFirst: 0 };
    await greet(true);
  }
  expect(shown).toHaveBeenCalledTimes(2);
});
