import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { lightPlace, setGuildDot } from "../guild.ts";
import { fetchApplicants } from "./applicants.ts";

const refreshApplicants = async () =>
  EventCenter.dispatchEvent(EventConst.RefreshGuildVerifyList, await fetchApplicants());

/** Who is in the guild, with which post, and who wants to join. */
export const guildMembers: Feature = {
  name: "guildMembers",
  pushes: {
    "guild:dot-member": () => {
      if (!UIView._ins.isShow(ViewType.GuildMembersView)) return lightPlace("member");
      DataProxy.light(LoginData.guild, "guildEnterDot");
      return refreshApplicants();
    },
    "guild:verify": {
      content: { memberDot: "number?" },
      run: ({ memberDot }) =>
        UIView._ins.isShow(ViewType.GuildMembersVerifyView)
          ? refreshApplicants()
          : setGuildDot("member", memberDot ?? 0),
    },
  },
};
