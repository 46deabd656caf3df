import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { cancelAsk, helpAsk, listLine } from "./chatLines.ts";
import { takeNews } from "./news.ts";
import { racePushes } from "./race.ts";
import type { GuildDots } from "./wire.ts";

function setDot(place: keyof GuildDots, dot: number) {
  LoginData.guild.guildDot = { ...LoginData.guild.guildDot, [place]: dot };
  EventCenter.dispatchEvent(EventConst.RefreshGuildRed);
}

const lightPlace = (place: keyof GuildDots) => () => {
  DataProxy.light(LoginData.guild, "guildEnterDot");
  LoginData.guild.guildTaskDot = 1;
  setDot(place, 1);
};

/** Fetches who wants to join. */
const showApplicants = () =>
  HttpServer._ins.getReq(ServerMsg.guild_verify_list, {}, (reply) => {
    if (typeof reply.memberDot === "number") setDot("member", reply.memberDot);
    EventCenter.dispatchEvent(EventConst.RefreshGuildVerifyList, reply);
  });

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
    content: { boxId: "number", id: "number" },
    run: (gift) => EventCenter.dispatchEvent(EventConst.GuildOpenGiftBox, gift),
  },

  "guild:dot-enter": () => DataProxy.light(LoginData.guild, "guildEnterDot"),
  "guild:dot-gift": lightPlace("gift"),
  "guild:dot-jigsaw": lightPlace("jigsaw"),
  "guild:dot-task": lightPlace("task"),
  "guild:dot-member": () => {
    if (!UIView._ins.isShow(ViewType.GuildMembersView)) return lightPlace("member")();
    DataProxy.light(LoginData.guild, "guildEnterDot");
    showApplicants();
  },
  "guild:verify": {
    content: { memberDot: "number" },
    run: ({ memberDot }) => {
      if (UIView._ins.isShow(ViewType.GuildMembersVerifyView)) showApplicants();
      else setDot("member", memberDot);
    },
  },

  "guildOctopus:attack": {
    content: { totalHurt: "number", player: "record" },
    run: (attack) => EventCenter.dispatchEvent(EventConst.OctopusOtherPlayerAttack, attack),
  },
  "guildOctopus:dot": () => DataProxy.light(LoginData.guild, "guildOctopusDot"),

  "guild:cancel": { content: "number", run: cancelAsk },
  "guild:help": { content: "number", run: helpAsk },
  "goldWash:sync": { content: {} },
};
