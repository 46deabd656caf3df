/*
 * Checks payment from the server's side: orders paid before the player's session reach the player
 * after the start, and a plain server turns the test payment down. The first test drives a whole
 * game, the second a bare server over HTTP.
 */
import { expect, it } from "vitest";
import { markPaid, placeOrder } from "../../server/shop/orders.ts";
import { GameServer } from "../../server/web/server.ts";
import { Game } from "../driver.ts";

it("delivers at the start every order that was paid while the game was closed", async () => {
  const game = new Game();
  await game.start("1001", "veteran", (visit) => {
    for (const product of ["purchase1001", "purchase2001"]) markPaid(placeOrder(visit, "midasOrderId", product, {}));
  });
  // Stops at two dispatch requests or after ten taps, so a missing delivery fails the expectation
  // below instead of looping forever.
  for (let taps = 0; taps < 10 && game.sent("/pay-on-midas/dispatch").length < 2; taps++) {
    await game.play(1);
    await game.tapAt({ x: 0, y: 500 });
  }
  await game.play(1);
  expect(game.onServer(({ player }) => Object.keys(player.bought))).toEqual(["purchase1001", "purchase2001"]);
  await game.stop();
});

it("refuses the test payment on a server that has not switched it on", async () => {
  // Port 0 lets the system choose a free port, so the address must come from start().
  const server = new GameServer({ port: 0 });
  const address = await server.start();
  server.game.admit(1001);
  // The assignment yields the token, so the header and the player hold the same string.
  const headers = { authorization: server.game.visit(1001, ({ player }) => (player.token = "1001-secret")) };
  const { errmsg } = await (await fetch(`${address}/pay/pay-on-test?orderId=purchase1001`, { headers })).json();
  await server.stop();
  expect(errmsg).toMatch(/支付|付款/);
});
