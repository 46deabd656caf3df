/*
 * Supplies the profile fields of everyone in the game: players' come from their account,
 * townspeople's from identities derived once from the name table. The same identities fill the
 * account when a townsperson is set up as a player, so both views agree.
 */
import type { Feature } from "../core/feature.ts";
import { fixedRandom, type Townsperson } from "../core/townspeople.ts";
import { isVip } from "../shop/privileges/perks.ts";
import { looks, names } from "./tables/people.ts";

const identities = names.map((name, index) => {
  const random = fixedRandom(index, "identity");
  // Drawn even when the name has a fixed head, so that the VIP draw stays the second one and a
  // change to `ofNames` leaves it as it was.
  const anyHead = random.whole(1, looks.heads);
  const head = looks.ofNames[name] ?? anyHead;
  return {
    name,
    headImg: String(head),
    gender: looks.women.includes(head) ? 0 : 1,
    isVip: random.chance(looks.vipShare),
  };
});

const identityOf = ({ index }: Townsperson) => identities[index]!;

/** Names and faces, of players and of the townspeople. */
export const people = {
  profile: {
    name: { of: ({ player }) => player.account.name, typical: (who) => identityOf(who).name },
    headImg: { of: ({ player }) => player.account.headImg, typical: (who) => identityOf(who).headImg },
    gender: { of: ({ player }) => player.account.gender, typical: (who) => identityOf(who).gender },
    nowAvatarFrame: { of: ({ player }) => player.account.frame, typical: () => 1 },
    isVip: {
      of: (visit) => Number(isVip(visit)),
      typical: (who) => Number(identityOf(who).isVip),
    },
  },

  townsperson: ({ player }, who) => {
    // `isVip` is split off because the account does not take it; it becomes `vipUntil` instead.
    const { isVip, ...identity } = identityOf(who);
    Object.assign(player.account, identity, { isNew: false });
    if (isVip) player.vipUntil = -1;
  },
} satisfies Feature;
