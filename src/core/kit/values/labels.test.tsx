/*
 * Mounts each label on the stage and steps the engine's clock by hand, to check what it shows over
 * time.
 */
import { expect, it } from "vitest";
import { clock, stage } from "#engine";
import { formatClock } from "../../utils/times.ts";
import { CountLabel, TimeLabel } from "./labels.tsx";

it("follows seconds that a model counts down, and keeps the last time when the record is gone", () => {
  let offer: { remain: number } | undefined = { remain: 65 };
  const node = stage.root.add(<TimeLabel remain={() => offer?.remain} format={formatClock} />);
  const label = node.getComponent(TimeLabel)!;
  const shownLater = () => {
    // Five steps of 50 ms make 250 ms, enough for one turn of the label's 0.2 s schedule.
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

it("shows a number that was set while the label was hidden, also in the middle of a count", () => {
  const node = stage.root.add(<CountLabel format={String} />);
  const label = node.getComponent(CountLabel)!;
  label.value = 12;
  label.value = 11;
  clock.step(300);
  node.active = false;
  label.value = 10;
  node.active = true;
  // A count still running towards 11 would overwrite the 10 within this second.
  clock.step(1000);
  expect(label.string).toBe("10");
  node.destroy();
});
