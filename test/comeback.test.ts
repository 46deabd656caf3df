/*
 * Plays the return of a veteran after 1, 8 and 40 days, to see that the seasons which ended
 * meanwhile are settled exactly once. `takePart` leaves points and coins behind on the server,
 * then `comeBack` moves the clock and lets a new client sign in. `closePopUps` clears the screen
 * as a player would, and the test compares mail, bag and points with what should have ended by
 * then. Client modules are imported only after the module reset, so that all parts talk to the
 * same fresh instances.
 */
import { expect, it, vi } from "vitest";
import type { Path } from "#core/net/wire.ts";
import { league } from "../server/battle/league/tables.ts";
import { dayLength } from "../server/core/clock.ts";
import type { Visit } from "../server/core/visit.ts";
import { grant } from "../server/core/wallet.ts";
import { handlers } from "../server/features.ts";
import { startTime } from "./driver/startTime.ts";
import type { Game } from "./driver.ts";

const { firstTickets } = league;

/** A veteran's last sitting, which leaves something to settle in every season. */
function takePart(visit: Visit) {
  // Calls the server's handler directly with an empty request, without a client or a network in
  // between.
  const send = (path: Path) => handlers[path]!(visit, {});
  send("/basic/login");
  send("/guild-gold-wash/enter");
  grant(visit, { goldWashGold: 50, popularizeCoin: 7 });
  visit.player.ladders.redFlower!.score = 30;
  visit.player.day3.total = 10;
  // Emptied last, so that the titles found later can only come from mail sent after this sitting.
  visit.player.mail.box = [];
}

/** Starts a client of its own for a veteran who was last there so many days ago. */
async function comeBack(days: number) {
  // Forgets all loaded modules, so the imports below build new singletons and no view or login
  // data of the previous case is left over. `Game` is therefore imported above as a type only.
  vi.resetModules();
  (await import("#engine/host/headless.ts")).startHeadless();
  const { clock } = await import("#engine");
  const game = new (await import("./driver.ts")).Game();
  await game.start("1001", "veteran", (visit) => {
    takePart(visit);
    // Moved only after `takePart`, so the last sitting happens before the gap. With 8 days, the
    // client signs in at `startTime + 8 * dayLength`.
    clock.now = startTime + days * dayLength;
  });
  return game;
}

/** Closes one pop-up after the other, until none has come for some seconds. Returns their names. */
async function closePopUps(game: Game) {
  const { UIView } = await import("#core/view/UIView.tsx");
  const { ViewType } = await import("#core/tables/ViewType.ts");
  const { obstacleTo, shownNodes } = await import("./driver/screen.ts");
  const closed: string[] = [];
  for (let quietSeconds = 0; quietSeconds < 5; quietSeconds++) {
    await game.play(1);
    // A second without any view counts as quiet. After a pop-up the counter is set to 0 and the
    // loop raises it to 1, so four quiet seconds then end it, against five at the very start.
    if (UIView._ins.isHideAllView(true)) continue;
    const exit = await game.until(() =>
      shownNodes().findLast((node) => /close|^eBtn$|^BtnNormal$/i.test(node.name) && !obstacleTo(node)),
    );
    // The view has to be looked up before the tap, while it is still open and contains the button.
    const view = Object.values(ViewType).find((type) => UIView._ins.getView(type)?.contains(exit));
    closed.push(String(view?.split("/").at(-1)));
    // Stops an endless chain: the tenth pop-up fails the test, and the message lists those closed
    // so far.
    expect(closed.length, closed.join()).toBeLessThan(10);
    await game.tap(exit);
    quietSeconds = 0;
  }
  return closed;
}

const peak = ["mail_petPeak1"];
/** Parking, map battle, flower week, standing rankings. */
const weekly = ["park68", "guildGoldWash45", "mail11", "mail43"];
/** League, mayor's pass, invitation campaign. */
const monthly = ["mail_petSeason1", "mail27", "mail29"];

// At 8 days the slice leaves out mail29, which is then neither required nor forbidden.
it.each([
  { days: 1, mails: peak, notYet: [...weekly, ...monthly] },
  { days: 8, mails: [...peak, ...weekly], notYet: monthly.slice(0, 2) },
  { days: 40, mails: [...peak, ...weekly, ...monthly], notYet: [] },
])(
  "a veteran who is back after $days days finds the seasons settled, and pop-ups that end",
  async ({ days, mails, notYet }) => {
    const game = await comeBack(days);
    try {
      const popUps = await closePopUps(game);
      expect(popUps).toEqual(expect.arrayContaining(["OfflineView", "DailyWelfareView"]));
      // A set drops repeats but keeps the order, so the lists are equal only if no view popped up
      // twice.
      expect(popUps).toEqual([...new Set(popUps)]);

      const { mail, bag, park, league: season, mayorPass } = game.onServer(({ player }) => player);
      const titles = mail.box.map(({ title }) => title);
      expect(titles).toEqual(expect.arrayContaining(mails));
      expect(titles.filter((title) => notYet.includes(title))).toEqual([]);
      const isNewWeek = days >= 8;
      // Checks both directions: after a week both values must be gone, and after a single day both
      // must still be there.
      expect([!park.points, !bag.slingshotStone]).toEqual([isNewWeek, isNewWeek]);
      const isNewMonth = days >= 40;
      expect([!season.wins, bag.petTicket === firstTickets, mayorPass.video === 0]).toEqual([
        isNewMonth,
        isNewMonth,
        isNewMonth,
      ]);

      const { LoginData } = await import("#core/state/LoginData.ts");
      expect(Boolean(LoginData.qipanInfo?.day3.rankRewards)).toBe(days > 3);

      // Nothing is settled a second time, and the town can be played.
      await game.skip({ minutes: 2 });
      expect(game.onServer(({ player }) => player.mail.lastId)).toBe(mail.lastId);
      await game.tap("menu_btn_explore");
    } finally {
      // Runs even when a check fails, so no game keeps running into the next case.
      await game.stop();
    }
  },
);
