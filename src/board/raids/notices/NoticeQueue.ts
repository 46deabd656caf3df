import { type AttackMessage, Global } from "#core/state/Global.ts";

export const isRaid = ({ typeIcon }: AttackMessage) => typeIcon === "attack" || typeIcon === "ad";

/** The notices that wait for the banner: raids before the guild's requests, each in the order of arrival. */
export class NoticeQueue {
  shown: AttackMessage | undefined;

  /** A raid takes the place of a guild request, which goes back into the queue. */
  add(notice: AttackMessage) {
    const { shown } = this;
    const displaced = shown && !isRaid(shown) && isRaid(notice) ? [shown] : [];
    const all = [...Global.attackMsgList, notice, ...displaced];
    Global.attackMsgList = [...all.filter(isRaid), ...all.filter((one) => !isRaid(one))];
    if (!shown || displaced.length) this.next();
  }

  next() {
    this.shown = Global.attackMsgList.shift();
  }

  clear() {
    Global.attackMsgList = [];
    this.shown = undefined;
  }

  /** Drops the request of this chat line, or all of the guild's, the shown one too. */
  dropGuildRequests(id?: number) {
    const stays = (notice: AttackMessage) => isRaid(notice) || (id !== undefined && notice.id !== id);
    Global.attackMsgList = Global.attackMsgList.filter(stays);
    if (this.shown && !stays(this.shown)) this.next();
  }
}
