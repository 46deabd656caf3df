import { rereadState } from "#core/data/intake.ts";
import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ask } from "#core/net/ask.ts";
import { HttpErrorType, RequestFailed } from "#core/net/failures.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { getOption } from "#core/utils/start.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { dealActivityDay3 } from "../race/Day3Proxy.ts";
import type { DiceRollReply } from "../wire.ts";
import { DiceProxy, QipanInfoData } from "./DiceProxy.ts";

/*
 * The server decides each move. All of its reply is taken at once but the winnings, which wait until the figure has
 * arrived.
 */

const cellCount = 62;

/** The dice that a tester has chosen in the page's URL, such as `?mustIds=3,4`. */
const wishedDice = () => (Global.channel === "web" ? getOption("mustIds") : "");

/** Rolls with the chosen bet. */
export async function askForRoll() {
  const { bet, moves } = QipanInfoData;
  const reply = await receive(ask(ServerMsg.dice_roll, { mustIds: wishedDice(), bet, moves }, "POST"));
  // The counter shows the price now, and what the move has brought when that has been seen.
  DataProxy.refreshEnergy({ ...reply, energy: LoginData.energy - reply.qipanInfo.rollBet }, true);
  return take(reply);
}

/** The witch sends the figure on. */
export const askForWitchMove = async () =>
  take(await receive(ask(ServerMsg.dice_go, { moves: QipanInfoData.moves }, "POST")));

async function receive(request: Promise<DiceRollReply>) {
  try {
    const reply = await request;
    if (isPlayable(reply)) return reply;
    TipDefeat.show(i18n.t("ui_main56"));
    throw new RequestFailed(HttpErrorType.unreadable);
  } catch (failure) {
    EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
    // The server may have moved the figure. The board then takes up what that has led to.
    if (!(failure instanceof RequestFailed && failure.isRefused)) rereadState();
    throw failure;
  }
}

const isCount = (value: number | undefined) => Number.isInteger(value) && Number(value) >= 0;

/** Whether a reply has what the walk needs. */
function isPlayable({ qipanInfo, gold }: Partial<DiceRollReply>): boolean {
  if (!qipanInfo || typeof gold !== "number") return false;
  const { idx, idx2, step, rollBet, qipan = QipanInfoData.qipan } = qipanInfo;
  if (![idx, idx2, step, rollBet].every(isCount) || !Array.isArray(qipan)) return false;
  return step >= 1 && step <= cellCount && idx + idx2 <= cellCount;
}

function take(reply: DiceRollReply) {
  const { qipanInfo, doubleGoldCard } = reply;
  // A gift or a trader that the witch's cell has brought comes at the end of the roll.
  const { extraRewards, triggerPassBusiness } = Global.lastRollData ?? {};
  const isDoubleGold = doubleGoldCard < LoginData.doubleGoldCard;
  Global.lastRollData = { extraRewards, triggerPassBusiness, ...reply, isDoubleGold };
  DataProxy.refreshEnergy(reply);
  dealActivityDay3(qipanInfo.day3);
  DiceProxy.refreshData(qipanInfo);
  DataProxy.refreshSystemUnlock(reply, true);
  return reply;
}

export function takeWinnings(reply: DiceRollReply) {
  // Gold without its event: the labels show it with the next `RefreshCoins`, which a robbery keeps for its end.
  copy(reply, "gold");
  // The energy was taken on arrival, and has been counting since.
  DataProxy.takeTotals(reply, { except: ["gold", "energy"] });
  if (reply.passBusiness) LoginData.passBusiness = reply.passBusiness;
}
