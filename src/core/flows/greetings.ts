import { clock, isTouched, reportThrown } from "#engine";
import { isReturning, returned } from "../data/intake.ts";
import { isGuide } from "../data/queries.ts";
import type { PlainView } from "../declared.ts";
import type { Greeting } from "../feature.ts";
import { isRewardFlying } from "../kit/flights/flightGroup.tsx";
import { greetings } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { FileCtl } from "../utils/FileCtl.ts";
import { openView } from "../view/openView.ts";
import { UIView } from "../view/UIView.tsx";
import { uninvited } from "./uninvited.ts";

/** How often to check whether the screen is free, in milliseconds. */
const patience = 200;

/** What is still to be shown, and what is shown now. */
let waiting: Greeting[] = [];
let present: Greeting | undefined;
/** The server counts the days. */
const today = () => String(LoginData.manageDay.cnt);
const noteOf = (daily: string) => `greeted_${daily}`;
const wasClosedToday = ({ daily }: Greeting) => daily !== undefined && FileCtl.getUserValue(noteOf(daily)) === today();
/** A finger that is down may be about to open something. */
const isFree = () => UIView._ins.isHideAllView(true) && !Global.isUnlockWait && !isRewardFlying() && !isTouched();

/** The player has just arrived, or come back, and is still being welcomed: guides and announcements wait. */
export const isWelcoming = () => isReturning() || present !== undefined || waiting.length > 0;

/**
 * Shows the features' greetings at the start or on a return: one at a time, and never over another view or a reward
 * on its way. One that fails is skipped. Players in the first guide get none.
 */
export async function greet(isReturn = false) {
  if (isGuide()) return;
  const isNews = (greeting: Greeting) => greeting !== present && !wasClosedToday(greeting);
  const isUnderWay = waiting.length > 0 || present;
  waiting = [...new Set([...greetings(isReturn).filter(isNews), ...waiting])];
  if (isUnderWay) return;
  while (waiting.length) {
    while (!isFree()) await clock.wait(patience);
    present = waiting.shift()!;
    try {
      const isOver = await present.show();
      if (isOver !== false && present.daily) FileCtl.setUserValue(noteOf(present.daily), today());
    } catch (error) {
      reportThrown(error);
    } finally {
      present = undefined;
    }
  }
}

returned.on(() => greet(true));

/** Opens a view as a greeting. Settles with whether it has opened. */
export async function greetWith(view: PlainView): Promise<boolean> {
  const { opened, closed } = uninvited(openView(view));
  if (!(await opened)) return false;
  await closed;
  return true;
}
