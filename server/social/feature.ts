/*
 * Answers login and the player card in the shape of a friends feature, with fixed values for
 * everything about friendship; only the fields of the person looked up vary.
 */
import { findPerson } from "../core/directory.ts";
import type { Feature } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";

/** Friends. Nobody makes friends yet, but everybody can be looked at. */
export const social = {
  login: () => ({
    friend: { donateDot: 0, requestDot: 0 },
    friendRemarks: {},
  }),

  handlers: {
    "/friend/show-player": (visit, { fid }) => {
      const person = findPerson(visit, whole(fid, 1));
      // An unknown uid is refused, so the destructuring below has a person to read from.
      if (!person) throw new Refusal("tips16");
      const { uid, name, headImg, gender, nowAvatarFrame, petScore, guildName } = person;
      return {
        uid,
        name,
        headImg,
        gender,
        nowAvatarFrame,
        zoneId: 1,
        totalPetScore: petScore,
        guildName,
        isFriend: 0,
        canRequest: 0,
        black: 0,
        params: "",
      };
    },
  },
} satisfies Feature;
