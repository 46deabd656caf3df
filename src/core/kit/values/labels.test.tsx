import { expect, it } from "vitest";
import { stage } from "#engine";
import { pass } from "../../../../test/time.ts";
import { CountLabel } from "./labels.tsx";

it("shows a number that was set while the label was hidden, also in the middle of a count", async () => {
  const node = stage.root.add(<CountLabel format={String} />);
  const label = node.getComponent(CountLabel)!;
  label.value = 12;
  label.value = 11;
  await pass(0.3);
  node.active = false;
  label.value = 10;
  node.active = true;
  await pass(1);
  expect(label.string).toBe("10");
  node.destroy();
});
