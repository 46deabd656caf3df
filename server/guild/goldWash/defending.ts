/*
 * Handles the defence of blocks: choosing the team, taking or leaving a post, claiming the coins
 * earned, reading past fights and calling the guild for help. The saved `defenceTeam` belongs to
 * the player, while the block holds its own fed team, so a change of the saved team has to be
 * carried over to the block.
 */
import type { GoldWashInvitation } from "#guild/goldWash/wire.ts";
import { invitationLength } from "#guild/goldWash/wireKinds.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { fullTeam } from "../../battle/fight/teams.ts";
import type { Handlers } from "../../core/feature.ts";
import { flag, text } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { postToGuild } from "../../social/chat/guild.ts";
import { guildCoins } from "../replies.ts";
import { newDefence } from "./actions.ts";
import { ownGroup } from "./groups.ts";
import { plotOf } from "./layout.ts";
import { blockRecord, ownUpdate } from "./replies.ts";
import { announce, heldBlock, petIdsOf, renewDefence } from "./requests.ts";
import type { Block } from "./state.ts";
import { fedTeam } from "./teams.ts";
import { defendedBy } from "./territory.ts";

/**
 * Only the member on the post passes. An empty post is refused too, since its uid is undefined.
 */
function checkDefender({ player }: Visit, block: Block) {
  if (block.defence?.uid !== player.uid) throw new Refusal("goldWash_notDefending");
}

export const defenceHandlers = {
  "/guild-gold-wash/set-defense-team": (visit, { petIds, blockId }) => {
    const group = ownGroup(visit);
    // The block is optional, because a team can be saved without defending anything. When one is
    // named, the check runs before anything is saved.
    if (blockId !== undefined) checkDefender(visit, heldBlock(visit, blockId).block);
    const pets = petIdsOf(petIds);
    fullTeam(visit.player.pets, pets);
    visit.player.goldWash.defenceTeam = pets;
    return renewDefence(visit, group);
  },

  "/guild-gold-wash/set-defense": (visit, { blockId, up }) => {
    const { group, block } = heldBlock(visit, blockId);
    const { uid, goldWash } = visit.player;
    if (flag(up)) {
      // A block has one defender and a member defends one block in the group, so both sides are
      // checked. `defendedBy` looks for the member's block and needs this to stay true.
      if (block.defence) throw new Refusal("goldWash_postTaken");
      if (defendedBy(group, uid)) throw new Refusal("guildGoldWash60");
      // Filling the post also ends the call for a defender.
      Object.assign(block, { defence: newDefence(uid, fedTeam(visit, goldWash.defenceTeam)), isCalled: false });
    } else {
      checkDefender(visit, block);
      block.defence = null;
    }
    return announce(visit, group, block);
  },

  "/guild-gold-wash/got-defense-rewards": (visit) => {
    const group = ownGroup(visit);
    const { uid, goldWash } = visit.player;
    if (goldWash.defenceCoins === 0) throw new Refusal("goldWash_nothingToClaim");
    const granted = grant(visit, { guildCoin: goldWash.defenceCoins });
    // Coins and the note about the lost block go together, so a second claim finds 0 and is
    // refused. The note needs no claim of its own, as each loss is noted along with its coins.
    Object.assign(goldWash, { defenceCoins: 0, lostDefence: null });
    const defended = defendedBy(group, uid);
    // Stays undefined when the player defends nothing at present, which is possible since coins
    // outlast the post.
    const block = defended && blockRecord(visit, group, defended);
    return { ...granted, ...guildCoins(visit), ...ownUpdate(visit, group), block };
  },

  /** Those of the member who defends the block now, also from before it was lost and taken back. */
  "/guild-gold-wash/show-defense-history": (visit, { blockId }) => {
    const { defence, fights = [] } = heldBlock(visit, blockId).block;
    // The block keeps fights of earlier defenders as well, so they are filtered by who holds the
    // post now.
    return { list: fights.filter(({ defenseTeam }) => defenseTeam.player?.uid === defence?.uid) };
  },

  "/guild-gold-wash/send-to-guild": (visit, { blockId, content }) => {
    const { block } = heldBlock(visit, blockId);
    const { id } = block;
    const invitation: GoldWashInvitation = {
      blockName: textOf(plotOf(id).sand.name, visit.player.language),
      blockId: id,
      msg: text(content, 0, invitationLength),
    };
    postToGuild(visit, { type: ChatType.ChatGuildMsgGoldWashRequest, content: JSON.stringify(invitation) });
    // Marks the block as calling only while its post is empty. With a defender present the message
    // is still posted, but the mark is off.
    block.isCalled = !block.defence;
    return {};
  },
} satisfies Handlers;
