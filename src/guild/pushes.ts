/*
 * Ties the guild's pushes to their effects, with the race's pushes merged into the same table. A
 * chat line goes to the chat list and then to its effects outside of it. Dot pushes change stored
 * dots, and several others are passed on as events. For applicants it depends on the open view:
 * with a fitting one on screen they are fetched again, otherwise a dot is set.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { guildOctopusData } from "./boss/record.ts";
import { cancelAsk, helpAsk, listLine } from "./chatLines.ts";
import { guild, setGuildDot } from "./guild.ts";
import { fetchApplicants } from "./membership.ts";
import { takeNews } from "./news.ts";
import { racePushes } from "./race/pushes.ts";
import type { GuildDotRecord } from "./wire.ts";

/**
 * Returns a handler and changes nothing until that is called, hence the second pair of brackets in
 * the member dot's handler.
 */
const lightPlace = (place: keyof GuildDotRecord) => () => {
  DataProxy.light(LoginData.guild, "guildEnterDot");
  LoginData.guild.guildTaskDot = 1;
  setGuildDot(place, 1);
};

const showApplicants = () =>
  fetchApplicants((reply) => EventCenter.dispatchEvent(EventConst.RefreshGuildVerifyList, reply));

export const pushes: Feature["pushes"] = {
  ...racePushes,

  "guild:chat": {
    content: { type: "number", uid: "number?", content: "text?", extraData: "record?" },
    run: (line) => {
      listLine(line);
      takeNews(line);
    },
  },
  "guild:gift": {
    content: { boxId: "number", id: "number", uid: "number?", name: "text?", rewards: "record?" },
    run: (gift) => EventCenter.dispatchEvent(EventConst.GuildOpenGiftBox, gift),
  },

  "guild:dot-enter": () => DataProxy.light(LoginData.guild, "guildEnterDot"),
  "guild:dot-gift": lightPlace("gift"),
  "guild:dot-jigsaw": lightPlace("jigsaw"),
  "guild:dot-task": lightPlace("task"),
  "guild:dot-member": () => {
    // An open members view gets the applicants at once, so the member place is not lit, just the
    // entry.
    if (!UIView._ins.isShow(ViewType.GuildMembersView)) return lightPlace("member")();
    DataProxy.light(LoginData.guild, "guildEnterDot");
    showApplicants();
  },
  "guild:verify": {
    content: { memberDot: "number?" },
    // A push without memberDot counts as 0 and thus clears the dot; with the list open this
    // handler leaves the dot alone.
    run: ({ memberDot }) => {
      if (UIView._ins.isShow(ViewType.GuildMembersVerifyView)) showApplicants();
      else setGuildDot("member", memberDot ?? 0);
    },
  },

  "guildOctopus:attack": {
    content: { totalHurt: "number", player: "record" },
    run: (attack) => EventCenter.dispatchEvent(EventConst.OctopusOtherPlayerAttack, attack),
  },
  "guildOctopus:dot": () => {
    guildOctopusData.guildOctopusDot = 1;
    DataProxy.light(guild.guildData, "guildOctopusDot");
  },

  "guild:cancel": { content: "number", run: cancelAsk },
  "guild:help": { content: "number", run: helpAsk },
};
