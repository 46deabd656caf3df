/*
 * Sets the monkey loose on a game that has been broken on purpose, and checks that its logbook
 * names each defect. The first two tests share one game and depend on their order: the first
 * starts it, and the second adds players and a button to it while it runs. The last needs no game,
 * as it feeds a small reply through the damage code.
 */
import { afterAll, expect, it } from "vitest";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { Button, Label, stage } from "#engine";
import { Random } from "../../server/core/random.ts";
import { Game } from "../driver.ts";
import { damageReply } from "./damage.ts";
import { doubleTap } from "./doubleTap.ts";
import { Logbook } from "./Logbook.ts";
import { Monkey } from "./Monkey.ts";

const game = new Game();
afterAll(() => game.stop({ compareHoldings: false }));

/**
 * Every call plays from the same seed into a fresh logbook, so earlier findings can't leak into a
 * later check. The keys come back joined by commas, without their trails.
 */
async function findingsOf(taps: number, damage = 0) {
  const log = new Logbook();
  await new Monkey(game, new Random(2), log, { taps, player: "settled", failures: 0, damage }).outing();
  return [...log.findings.keys()].join();
}

it("reports wrong totals, a script error, a broken text and a trap; with damage no errors or texts", async () => {
  await game.start("1001", "settled");
  // The setter swallows whatever the client assigns; with a getter alone, such an assignment would
  // throw in strict code.
  Object.defineProperty(LoginData, "horn", { get: () => -1, set() {} });
  expect(await findingsOf(0)).toContain('totals unlike the server\'s: [{"key":"horn"');

  const onClick = () => {
    throw new Error("broken button");
  };
  stage.root.add(
    <Button name="Trap" order={9} x={375} y={667} size={[750, 1334]} onClick={onClick}>
      <Label string="NaN" />
    </Button>,
  );
  const findings = await findingsOf(3);
  for (const kind of ["broken button", "broken text: NaN", "cannot be left"]) expect(findings).toContain(kind);
  // Findings are joined by commas, so a match without one up to the end means that the trap is the
  // sole finding left.
  expect(await findingsOf(3, 0.1)).toMatch(/^cannot be left:[^,]*$/);
});

it("tells when the second tap of a double tap answers somebody else", async () => {
  // Each tap shifts one id off: the first asks for 1002, the second for 1003. As the fid is part
  // of the description, the second request counts as a new deed.
  const others = [1002, 1003];
  for (const uid of others) game.addPlayer(uid);
  const onClick = () => HttpServer._ins.postReq(ServerMsg.friend_request, { fid: others.shift()! });
  const row = stage.root.add(<Button name="Accept" order={9} size={[100, 100]} {...stage.centre} onClick={onClick} />);
  expect(await doubleTap(game, stage.centre)).toContain('/friend/request {"fid":"1003"}');
  row.destroy();
});

// The text is parsed anew for each of the 200 draws, so damage doesn't pile up. A removed field
// gives {}, since JSON drops undefined, whereas a removed array entry turns into null.
it("damages a reply in every way, at every depth", () => {
  const random = new Random(1);
  const damaged = Array.from({ length: 200 }, () => damageReply('{"data":{"ids":[1]}}', random).text);
  const expected = ["{}", '{"ids":null}', '{"ids":"x"}', '{"ids":[]}', '{"ids":[null]}'];
  expect(damaged).toEqual(expect.arrayContaining(expected.map((data) => `{"data":${data}}`)));
});
