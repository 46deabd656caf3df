/*
 * Fetches the list of applicants and updates the member dot if the reply mentions it.
 */
import { askAsMember, setGuildDot } from "../guild.ts";

export async function fetchApplicants() {
  const reply = await askAsMember("/guild/verify-list", {});
  if (reply.memberDot !== undefined) setGuildDot("member", reply.memberDot);
  return reply;
}
