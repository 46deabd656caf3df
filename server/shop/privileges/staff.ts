/*
 * Lists the special staff and hires them for diamonds. A hire moves the end time in
 * `player.staffUntil`, from which the list works out the time that remains, both at login and in
 * the reply to a purchase.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import { dayLength, secondsTo } from "../../core/clock.ts";
import { energyFields } from "../../core/energy.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { grow } from "../../town/growth.ts";
import { enterTown } from "../../town/visit.ts";
import { hiredUntil, type Role } from "./perks.ts";
import { hireDays, skillTexts, staff } from "./tables.ts";

/**
 * The `id` repeats the uuid because `byId` looks entries up by that field.
 */
const members = (Object.keys(staff) as Role[]).map((role) => ({ ...staff[role], id: staff[role].uuid, role }));

export const specialStaff = ({ player, now }: Visit): PaidBlock["specialStaff"] => ({
  day: hireDays,
  list: members.map(({ uuid, name, costNum, skills, role }, index) => ({
    uuid,
    name,
    icon: String(index + 1),
    remain: secondsTo(hiredUntil(player, role), now),
    costType: "diamond",
    costNum,
    skillType: Object.keys(skills),
    skillVal: Object.values(skills),
    des: Object.keys(skills).map((skill) => skillTexts[skill]!),
  })),
});

/** Staff hired for diamonds. A second hire adds its days. */
export const hiredStaff = {
  player: { staffUntil: () => ({}) },
  login: (visit) => ({ paid: { specialStaff: specialStaff(visit) } }),

  handlers: {
    "/pay-special-staff/buy": (visit, { uuid }) => {
      const { player, now } = visit;
      const { role, costNum } = byId(members, uuid);
      return grow(visit, () => {
        const paid = charge(visit, { diamond: costNum });
        // Counts from the later of now and the present end: with 3 days left a hire runs 10 days
        // from now, and after a lapse the full 7.
        player.staffUntil[role] = Math.max(hiredUntil(player, role), now) + hireDays * dayLength;
        // The pets' part holds its own copy of the breeder's end, so it has to follow every change
        // to `staffUntil`.
        player.pets.breederUntil = hiredUntil(player, "breeder");
        // Counts the income so far at the old rate, and puts the manager to work.
        enterTown(visit);
        // Built last, so that energy and staff are read with the new hire in force.
        return { ...paid, ...energyFields(player, now), specialStaff: specialStaff(visit) };
      });
    },
  },
} satisfies Feature;
