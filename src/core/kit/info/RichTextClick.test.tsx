/*
 * Taps a link in a rich text through the real touch input and checks what reaches the platform.
 */
import { afterEach, expect, it, vi } from "vitest";
import { RichText, stage, use } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { platform } from "../../platform.ts";
import { LoginData } from "../../state/LoginData.ts";
import { RichTextClick } from "./RichTextClick.ts";

afterEach(() => {
  stage.root.removeChildren();
  vi.restoreAllMocks();
});

it("asks the shell to join the configured player group when the link is tapped", () => {
  // Returning true stands for success, so the handler shows no failure message.
  const join = vi.spyOn(platform, "joinQQGroup").mockReturnValue(true);
  // The first setting is split at the "@" into group and key; the second is passed on whole.
  LoginData.envConf = { ...LoginData.envConf, qq_ios: "123@iosKey", qq_android: "androidKey" };
  const at = { x: 300, y: 300 };
  const link = <RichText string="<on click='joinQQGroup'>加入</on>" fontSize={20} components={[use(RichTextClick)]} />;
  stage.root.add(link).position = at;
  touchStart(1, at);
  touchEnd(1, at);
  expect(join.mock.calls).toEqual([[{ group: "123", key: "iosKey" }, "androidKey"]]);
});
