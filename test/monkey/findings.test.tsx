import { afterAll, expect, it } from "vitest";
import { Button, faults, Label, stage } from "#engine";
import { Random } from "../../server/core/random.ts";
import { Game } from "../driver.ts";
import { Monkey } from "./Monkey.ts";

const game = new Game();
afterAll(() => game.stop());

it("reports a script error, a broken text and a screen without a way out", async () => {
  faults.report = (error) => game.faults.push(error);
  const onClick = () => {
    throw new Error("broken button");
  };
  stage.root.add(
    <Button name="Trap" x={375} y={667} size={[750, 1334]} onClick={onClick}>
      <Label string="NaN" />
    </Button>,
  );
  const monkey = new Monkey(game, new Random(1));
  await monkey.play(3, 0);
  for (const kind of ["broken button", "broken text: NaN", "cannot be left"]) {
    expect([...monkey.findings.keys()].join()).toContain(kind);
  }
});
