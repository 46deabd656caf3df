import { expect, it } from "vitest";
import { clock, stage } from "#engine";
import { formatClock } from "../../utils/times.ts";
import { TimeLabel } from "./labels.tsx";

it("follows seconds that a model counts down, and keeps the last time when the record is gone", () => {
  let offer: { remain: number } | undefined = { remain: 65 };
  const node = stage.root.add(<TimeLabel remain={() => offer?.remain} format={formatClock} />);
  const label = node.getComponent(TimeLabel)!;
  const shownLater = () => {
    for (let frame = 0; frame < 5; frame++) clock.step(50);
    return label.string;
  };
  expect(label.string).toBe("00:01:05");
  offer.remain = 64;
  expect(shownLater()).toBe("00:01:04");
  offer = undefined;
  expect(shownLater()).toBe("00:01:04");
  node.destroy();
});
