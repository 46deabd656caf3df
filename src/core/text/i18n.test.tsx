/*
 * Checks `i18n` through font retries, filled values and language changes. Its table and language
 * are module state that outlives a test, so each test first loads the language it needs.
 */
import { expect, it, vi } from "vitest";
import { clock, host, Label, stage } from "#engine";
import type { TextKey } from "../tables/TextKey.ts";
import { i18n } from "./i18n.ts";

it("changes the language without its fonts, and asks for them until they come", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  const load = vi.spyOn(host, "loadFonts").mockRejectedValueOnce(new Error("offline"));
  await i18n.init("tc");
  expect(i18n.t("currency2")).toBe("時");
  // Lets the rejected font load reach its catch, which sets the retry timer; stepping the clock
  // sooner would miss it.
  await new Promise((resolve) => setTimeout(resolve));
  clock.step(10_000);
  // The first step used up the pause of 10,000 ms; no timer is left, so the calls stay at two.
  clock.step(10_000);
  expect(load.mock.calls).toEqual([["tc"], ["tc"]]);
});

it("fills texts, and live labels follow a change of language", async () => {
  await i18n.init("zh");
  let income = 5;
  let label!: Label;
  stage.root.add(<Label text="ui_main20" values={{ 1: () => income }} ref={(made) => (label = made)} />);
  expect(label.string).toBe("5/分");
  expect(i18n.t("currency7", { 1: 5, 2: 30 })).toBe("5分30秒");
  expect(i18n.t("currency7", { 1: 5 })).toBe("5分{2}秒");
  expect(i18n.t("no_such_text" as TextKey)).toBe("zh.no_such_text");

  income = 8;
  await i18n.init("tc");
  label.text = "currency2";
  i18n.updateSceneRenderers();
  expect(label.string).toBe("時");
  label.text = "ui_main20";
  expect(label.string).toBe("8/分");
  // "en" is not in `languages`, so `languageOf` falls back to the first, "zh".
  await i18n.init("en");
  expect(i18n.t("currency2")).toBe("时");
});
