/*
 * Collects what invited guests bring in; without guests nothing is requested. The guest check in
 * the campaign stands before the daily one, so the day is not used up while there are none.
 */
import type { Mayor } from "../Mayor.ts";

export function invitations(mayor: Mayor) {
  if (!mayor.player.invitations.guests.length) return;
  for (const { id } of mayor.look("/invite-new/show").inviteNew.list)
    mayor.tries("claim", "/invite-new/got-rewards", { id });
  for (const { uid: fid, got } of mayor.look("/pet/roll/show-invite").petRollInvite)
    if (!got) mayor.tries("claim", "/pet/roll/got-invite-rewards", { fid });
}

export function campaign(mayor: Mayor) {
  if (!mayor.player.invitations.guests.length || !mayor.onceToday("campaign")) return;
  const { upToStandard, taskList, exchangeList } = mayor.look("/popularize/show").popularizeInfo;
  for (const index of upToStandard.list.keys())
    mayor.tries("claim", "/popularize/got-up-to-standard-rewards", { id: index + 1 });
  // Coins are gathered from the tasks first, so that the exchanges below can spend them.
  for (const { id } of taskList) mayor.repeats("tap", "/popularize/got-task-coin", { id });
  // The last entries of the list get the first go at the coins. The copy keeps reverse from
  // turning the reply itself around.
  for (const { id } of [...exchangeList].reverse()) mayor.repeats("claim", "/popularize/exchange", { id });
}
