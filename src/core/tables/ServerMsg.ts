/** The game server's endpoint paths. Their parameters and replies are declared in the features' wire files. */
export class ServerMsg {
  /** The prefix of every path, without a trailing "/". */
  static path = "";
  /** The push server. */
  static pathWS = "";

  /**
   * The usual pattern for a name is the path without its first slash, with the remaining slashes
   * and hyphens as underscores. Several constants below depart from it, so search for an endpoint
   * by its path as well. `readonly` also keeps the type of each constant the exact string, which
   * lets it serve as a key in a type; without it the type would widen to `string`. `path` and
   * `pathWS` above are left writable.
   */
  static readonly account_apple_bind = "/account/apple-bind";
  static readonly account_google_bind = "/account/google-bind";

  static readonly activity_show = "/activity/show";

  /**
   * The first segment is "activity-day3", so these three are not children of "/activity/". A test
   * for paths that start with "/activity" matches both groups, while "/activity/" with its closing
   * slash matches only the one above.
   */
  static readonly activity_day3_got_rank_reward = "/activity-day3/got-rank-reward";
  static readonly activity_day3_got_reward = "/activity-day3/got-reward";
  static readonly activity_day3_show = "/activity-day3/show";

  static readonly ad_paste = "/ad/paste";

  /**
   * Differs from `ad_paste` only in the first segment. They are two endpoints, so one cannot stand
   * in for the other.
   */
  static readonly ad_test_paste = "/ad-test/paste";

  /**
   * `IslandAttackData` names this path as the source of its values, so a renamed key in the reply
   * needs the same change in that object.
   */
  static readonly attack_attack = "/attack/attack";
  static readonly attack_bribe = "/attack/bribe";
  static readonly attack_enemy_rank = "/attack/enemy-rank";
  static readonly attack_enter_friend = "/attack/enter-friend";
  static readonly attack_show_enemy = "/attack/show-enemy";
  static readonly attack_wanted = "/attack/wanted";

  /**
   * Both `user_` constants lie under "/basic/". No path in this table starts with "/user", so a
   * search for that finds nothing.
   */
  static readonly user_log_no_auth = "/basic/log-no-auth";
  static readonly user_login = "/basic/login";

  static readonly battle_passs_get_login_info = "/battle-pass/get-login-info";
  static readonly battle_passs_got_all_reward = "/battle-pass/got-all-reward";
  static readonly battle_passs_got_reward = "/battle-pass/got-reward";
  static readonly battle_passs_make_up_level = "/battle-pass/make-up-level";
  static readonly battle_passs_show = "/battle-pass/show";
  static readonly battle_passs_show_msg = "/battle-pass/show-msg";
  static readonly battle_passs_video = "/battle-pass/video";

  /**
   * The card shop lies under "/card/", apart from the "/shop/" group further down. Only
   * `card_shop_show` and `shop_show` tell the two show endpoints apart.
   */
  static readonly card_shop_buy = "/card/shop-buy";
  static readonly card_shop_show = "/card/shop-show";
  static readonly card_show = "/card/show";
  static readonly card_upgrade = "/card/upgrade";

  static readonly cargo_ship_got = "/cargo-ship/got";
  static readonly cargo_ship_show = "/cargo-ship/show";

  /**
   * The two deletes differ by the word "all" alone, and both names are valid strings to the
   * compiler, so check which one a call uses: mixing them up raises no type error where a plain
   * `string` is accepted.
   */
  static readonly chat_delete_all_private_msg = "/chat/delete-all-private-msg";
  static readonly chat_delete_private_msg = "/chat/delete-private-msg";
  static readonly chat_read_private_msg = "/chat/read-private-msg";
  static readonly chat_send_private_msg = "/chat/send-private-msg";
  static readonly chat_send_world_msg = "/chat/send-word-msg";
  static readonly chat_show_private_msg = "/chat/show-private-msg";
  static readonly chat_show_world_msg = "/chat/show-world-msg";

  /**
   * Three actions come in pairs here: dress-up, show and friend-list aside, the plain path and its
   * "-friend" form are separate endpoints. `christmas_show` and `christmas_show_friend` are one
   * such pair, `christmas_dress_up` and `christmas_dress_up_friend` the other.
   */
  static readonly christmas_dress_up = "/christmas/dress-up";
  static readonly christmas_dress_up_friend = "/christmas/dress-up-friend";
  static readonly christmas_friend_list = "/christmas/friend-list";
  static readonly christmas_got_rewards = "/christmas/got-rewards";
  static readonly christmas_show = "/christmas/show";
  static readonly christmas_show_friend = "/christmas/show-friend";
  static readonly christmas_show_msg = "/christmas/show-msg";

  static readonly daily_energy_got = "/daily-energy/got";
  static readonly daily_energy_show = "/daily-energy/show";

  static readonly daily_task_finish = "/daily-task/finish";
  /**
   * Not the same endpoint as `daily_task_reward` on the next line: the paths are "got-reward" and
   * "reward", and only the first word separates them.
   */
  static readonly daily_task_got_reward = "/daily-task/got-reward";
  static readonly daily_task_reward = "/daily-task/reward";
  static readonly daily_task_show = "/daily-task/show";

  /**
   * Rolling and going are two endpoints, so a caller that needs both makes two requests.
   */
  static readonly dice_go = "/dice/go";
  static readonly dice_roll = "/dice/roll";
  static readonly dice_show = "/dice/show";

  static readonly friend_accept = "/friend/accept";
  static readonly friend_block = "/friend/block";
  static readonly friend_cancel_block = "/friend/cancel-block";
  static readonly friend_del = "/friend/del";
  static readonly friend_donate = "/friend/donate";
  /**
   * The "-all" form is a path of its own, as with `friend_reject_all` below. The single and the
   * bulk request are declared separately and need not take the same parameters.
   */
  static readonly friend_donate_all = "/friend/donate-all";
  static readonly friend_read_request_msg = "/friend/read-request-msg";
  static readonly friend_reject = "/friend/reject";
  static readonly friend_reject_all = "/friend/reject-all";
  static readonly friend_request = "/friend/request";
  static readonly friend_set_remark = "/friend/set-remark";
  static readonly friend_show = "/friend/show";
  static readonly friend_show_player = "/friend/show-player";

  /**
   * The group is "friend-interact", beside "/friend/" and not inside it. Matching on "/friend"
   * without the closing slash would catch both.
   */
  static readonly friend_interact_show = "/friend-interact/show";

  static readonly fruit_ask_to_guild = "/fruit/ask-to-guild";
  static readonly fruit_fill = "/fruit/fill";
  /**
   * The name keeps the plural of the path. Other groups use the singular "got-reward", so copy the
   * constant from here and do not guess it from a neighbouring group.
   */
  static readonly fruit_got_all_rewards = "/fruit/got-all-rewards";
  static readonly fruit_help_from_guild = "/fruit/help-from-guild";
  static readonly fruit_show = "/fruit/show";
  static readonly fruit_speed_up = "/fruit/speed-up";
  static readonly fruit_thanks = "/fruit/thanks";

  /** The configuration that is read before the sign-in. */
  static readonly get_config = "/get-config";

  /**
   * The guild paths mix two shapes that look alike once they are names: "/guild/ask-cancel" has
   * two segments and "/guild/octopus/run" has three. An underscore may stand for a slash or a
   * hyphen, so a path cannot be rebuilt from its name.
   */
  static readonly guild_ask_cancel = "/guild/ask-cancel";
  static readonly guild_ask_got_jigsaw = "/guild/ask-got-jigsaw";
  static readonly guild_ask_jigsaw = "/guild/ask-jigsaw";
  static readonly guild_chat_send = "/guild/chat-send";
  static readonly guild_chat_show = "/guild/chat-show";
  static readonly guild_edit_contact = "/guild/edit-contact";
  static readonly guild_edit_notice = "/guild/edit-notice";
  static readonly guild_fire = "/guild/fire";
  static readonly guild_found = "/guild/found";
  /**
   * An endpoint in its own right and not just the stem of the next three. Those are its siblings,
   * joined with hyphens as in "gift-box-get", not children under "/guild/gift-box/".
   */
  static readonly guild_gift_box = "/guild/gift-box";
  static readonly guild_gift_box_get = "/guild/gift-box-get";
  static readonly guild_gift_box_get_all = "/guild/gift-box-get-all";
  static readonly guild_gift_box_show = "/guild/gift-box-show";
  static readonly guild_got_exp_box = "/guild/got-exp-box";
  static readonly guild_got_sign_box = "/guild/got-sign-box";
  static readonly guild_help = "/guild/help";
  static readonly guild_help_list = "/guild/help-list";
  static readonly guild_join = "/guild/join";
  /**
   * Joining has four paths that share this stem: "join", "join-auto", "join-list" and
   * "join-search". They are separate endpoints, not one endpoint with a mode.
   */
  static readonly guild_join_auto = "/guild/join-auto";
  static readonly guild_join_list = "/guild/join-list";
  static readonly guild_join_search = "/guild/join-search";
  /**
   * The five octopus paths have a segment of their own after "/guild/", so they can be matched
   * together by "/guild/octopus/".
   */
  static readonly guild_octopus_got_task_rewards = "/guild/octopus/got-task-rewards";
  static readonly guild_octopus_run = "/guild/octopus/run";
  static readonly guild_octopus_show = "/guild/octopus/show";
  static readonly guild_octopus_show_rank = "/guild/octopus/show-rank";
  static readonly guild_octopus_show_task = "/guild/octopus/show-task";
  static readonly guild_quit = "/guild/quit";
  /**
   * These six lie under "/guild/race-task/", while the five from `guild_race_got_score_reward` on
   * lie under "/guild/race/". The names all start with `guild_race_`, so the name alone does not
   * show which of the two segments is used.
   */
  static readonly guild_race_task_accept = "/guild/race-task/accept";
  static readonly guild_race_task_finish = "/guild/race-task/finish";
  static readonly guild_race_task_giveup = "/guild/race-task/giveup";
  static readonly guild_race_task_refresh = "/guild/race-task/refresh";
  static readonly guild_race_task_show = "/guild/race-task/show";
  static readonly guild_race_task_tear_up = "/guild/race-task/tear-up";
  static readonly guild_race_got_score_reward = "/guild/race/got-score-reward";
  static readonly guild_race_i_know = "/guild/race/i-know";
  static readonly guild_race_rank = "/guild/race/rank";
  static readonly guild_race_show = "/guild/race/show";
  static readonly guild_race_show_guild = "/guild/race/show-guild";
  static readonly guild_race_show_score_contribute = "/guild/race/show-score-contribute";
  static readonly guild_recommend_show = "/guild/recommend-show";
  static readonly guild_recruit = "/guild/recruit";
  static readonly guild_rename = "/guild/rename";
  /**
   * The path ending in "-new" is a second endpoint beside this one, not a replacement made in
   * place; both constants stay available to callers.
   */
  static readonly guild_shop_roll = "/guild/shop-roll";
  static readonly guild_shop_roll_new = "/guild/shop-roll-new";
  static readonly guild_shop_show = "/guild/shop-show";
  static readonly guild_show = "/guild/show";
  static readonly guild_sign = "/guild/sign";
  static readonly guild_star_got = "/guild/star-got";
  static readonly guild_star_show = "/guild/star-show";
  static readonly guild_star_show_config = "/guild/star-show-config";
  /**
   * The guild task endpoints are hyphenated directly under "/guild/", unlike the race tasks, which
   * have the segment "race-task". Accepting also differs by name: a race task has "accept", while
   * this group has "get".
   */
  static readonly guild_task_contribute = "/guild/task-contribute";
  static readonly guild_task_finish = "/guild/task-finish";
  static readonly guild_task_get = "/guild/task-get";
  static readonly guild_task_giveup = "/guild/task-giveup";
  static readonly guild_task_refresh = "/guild/task-refresh";
  static readonly guild_task_show = "/guild/task-show";
  static readonly guild_update_post = "/guild/update-post";
  /**
   * Three endpoints share this stem. `guild_verify_change` and `guild_verify_list` are not
   * variants chosen by a parameter but paths of their own.
   */
  static readonly guild_verify = "/guild/verify";
  static readonly guild_verify_change = "/guild/verify-change";
  static readonly guild_verify_list = "/guild/verify-list";

  /**
   * The group is "guild-gold-wash", beside "/guild/" and not below it. A check for "/guild/"
   * leaves these out, while "/guild" without the closing slash takes them in.
   */
  static readonly guild_gold_wash_contribution = "/guild-gold-wash/contribution";
  static readonly guild_gold_wash_enter = "/guild-gold-wash/enter";
  static readonly guild_gold_wash_fight = "/guild-gold-wash/fight";
  static readonly guild_gold_wash_fight_speed_up_pet = "/guild-gold-wash/fight-speed-up-pet";
  static readonly guild_gold_wash_got_defense_rewards = "/guild-gold-wash/got-defense-rewards";
  static readonly guild_gold_wash_got_owner_gold = "/guild-gold-wash/got-owner-gold";
  static readonly guild_gold_wash_got_score_rewards = "/guild-gold-wash/got-score-rewards";
  static readonly guild_gold_wash_leave = "/guild-gold-wash/leave";
  static readonly guild_gold_wash_rank = "/guild-gold-wash/rank";
  static readonly guild_gold_wash_read_pop_change = "/guild-gold-wash/read-pop-change";
  static readonly guild_gold_wash_roll = "/guild-gold-wash/roll";
  static readonly guild_gold_wash_send_to_guild = "/guild-gold-wash/send-to-guild";
  /**
   * Three setters lie close together: `set-attack-team`, `set-defense` and `set-defense-team`. The
   * last two differ by one word, so read the whole name before reusing one.
   */
  static readonly guild_gold_wash_set_attack_team = "/guild-gold-wash/set-attack-team";
  static readonly guild_gold_wash_set_defense = "/guild-gold-wash/set-defense";
  static readonly guild_gold_wash_set_defense_team = "/guild-gold-wash/set-defense-team";
  static readonly guild_gold_wash_show_defense_history = "/guild-gold-wash/show-defense-history";
  static readonly guild_gold_wash_sync_entrance = "/guild-gold-wash/sync-entrance";
  static readonly guild_gold_wash_upgrade_score = "/guild-gold-wash/upgrade-score";
  /**
   * The doubled word follows the pattern: the group ends in "wash" and so does the action, giving
   * "/guild-gold-wash/wash". The speed-up path below extends the action, not the group.
   */
  static readonly guild_gold_wash_wash = "/guild-gold-wash/wash";
  static readonly guild_gold_wash_wash_speed_up = "/guild-gold-wash/wash-speed-up";

  static readonly holiday_buy_gift = "/holiday/buy-gift";
  static readonly holiday_got_sign_rewards = "/holiday/got-sign-rewards";
  static readonly holiday_show = "/holiday/show";
  /**
   * The wish endpoints are spread through this group under the hyphenated stems
   * "show-wish-rewards" and "wish-", because the list is in the order of the paths. `holiday_wish`
   * itself is a complete path.
   */
  static readonly holiday_show_wish_rewards = "/holiday/show-wish-rewards";
  static readonly holiday_view_gift = "/holiday/view-gift";
  static readonly holiday_wish = "/holiday/wish";
  static readonly holiday_wish_big_rewards_players = "/holiday/wish-big-rewards-players";
  static readonly holiday_wish_exchange_snow = "/holiday/wish-exchange-snow";

  /**
   * The name adds the word "gold", which the path lacks: `invest_got_gold1` is "/invest/got1" and
   * `invest_got_gold2` is "/invest/got2".
   */
  static readonly invest_got_gold1 = "/invest/got1";
  static readonly invest_got_gold2 = "/invest/got2";
  static readonly invest_show = "/invest/show";
  static readonly invest_start = "/invest/start";

  /**
   * The big share has a separate path. In `LoginData`, the rewards are split in the same way, into
   * `directShareRewards` and `directShareRewardsBig`.
   */
  static readonly invite_direct_share = "/invite/direct-share";
  static readonly invite_direct_share_big = "/invite/direct-share-big";

  /**
   * The names put "new" at the end, while the paths put it in the first segment:
   * "/invite-new/got-rewards". So these two are not under "/invite/", although the names suggest
   * the same group.
   */
  static readonly invite_got_rewards_new = "/invite-new/got-rewards";
  static readonly invite_show_new = "/invite-new/show";

  /**
   * Choosing a build has three paths: this one, "-by-fight" and "-by-wood". The way of paying or
   * winning is thus part of the path, and a caller picks the constant to match.
   */
  static readonly island_choose_build = "/island/choose-build";
  static readonly island_choose_build_by_fight = "/island/choose-build-by-fight";
  static readonly island_choose_build_by_wood = "/island/choose-build-by-wood";
  static readonly island_choose_decorate = "/island/choose-decorate";
  static readonly island_clean_ad = "/island/clean-ad";
  static readonly island_extend = "/island/extend";
  static readonly island_fix_island = "/island/fix-island";
  static readonly island_fix_island_speed_up = "/island/fix-island-speed-up";
  /**
   * Differs from `island_got_build_gold` by the word "all". One path names a single build in its
   * wording, the other all of them, so their parameters need not agree.
   */
  static readonly island_got_all_build_gold = "/island/got-all-build-gold";
  static readonly island_got_build_gold = "/island/got-build-gold";
  static readonly island_got_finish_reward = "/island/got-finish-reward";
  static readonly island_set_gold_pet = "/island/set-gold-pet";
  static readonly island_show = "/island/show";
  static readonly island_show_build = "/island/show-build";
  static readonly island_show_map = "/island/show-map";
  /**
   * The name has no `island_` prefix although the path is under "/island/". Its neighbour
   * `island_show_speed_map` keeps the prefix, so a search by prefix finds one and misses the
   * other.
   */
  static readonly show_speed = "/island/show-speed";
  static readonly island_show_speed_map = "/island/show-speed-map";
  static readonly island_show_tmp = "/island/show-tmp";
  static readonly island_special_visitor_show = "/island/special-visitor-show";
  static readonly island_sync_gold = "/island/sync-gold";
  static readonly island_unlock_island = "/island/unlock-island";
  static readonly island_upgrade_build = "/island/upgrade-build";
  /**
   * Easy to confuse with `island_public_upgrade` below: this is "/island/upgrade-public", the
   * other is "/island-public/upgrade". The same words in another order make two different
   * endpoints.
   */
  static readonly island_upgrade_public = "/island/upgrade-public";

  static readonly island_public_got_reward = "/island-public/got-reward";
  static readonly island_public_unlock = "/island-public/unlock";
  static readonly island_public_upgrade = "/island-public/upgrade";

  /**
   * The group is "island-visitor", next to "/island/". `island_special_visitor_show` is not in it;
   * that path is "/island/special-visitor-show".
   */
  static readonly island_visitor_add = "/island-visitor/add";
  static readonly island_visitor_add_buff = "/island-visitor/add-buff";
  /**
   * Part of this name is in camel case, while the path stays hyphenated as "add-by-video". A
   * search for `island_visitor_add_by_video` finds nothing.
   */
  static readonly island_visitor_addByVideo = "/island-visitor/add-by-video";
  static readonly island_visitor_got_reward = "/island-visitor/got-reward";
  static readonly island_visitor_got_storage_gold = "/island-visitor/got-storage-gold";
  static readonly island_visitor_show = "/island-visitor/show";
  static readonly island_visitor_upgrade = "/island-visitor/upgrade";

  static readonly jigsaw_got_reward = "/jigsaw/got-reward";
  static readonly jigsaw_show = "/jigsaw/show";
  /**
   * Updates one way, with `jigsaw_update_all` as the second path. The guild group also has jigsaw
   * endpoints, but those are under "/guild/".
   */
  static readonly jigsaw_update = "/jigsaw/update";
  static readonly jigsaw_update_all = "/jigsaw/update-all";

  /**
   * Stage rewards have both a "got" and a "show" path, while end rewards have only "got" in this
   * group.
   */
  static readonly limit_rank_got_end_rewards = "/limit-rank/got-end-rewards";
  static readonly limit_rank_got_stage_rewards = "/limit-rank/got-stage-rewards";
  static readonly limit_rank_show_dashboard = "/limit-rank/show-dashboard";
  static readonly limit_rank_show_players = "/limit-rank/show-players";
  static readonly limit_rank_show_stage_rewards = "/limit-rank/show-stage-rewards";

  static readonly little_pet_exchange = "/little-pet/exchange";
  static readonly little_pet_set_on_team = "/little-pet/set-on-team";
  static readonly little_pet_shop_show = "/little-pet/shop-show";
  static readonly little_pet_show = "/little-pet/show";
  static readonly little_pet_upgrade_all = "/little-pet/upgrade-all";

  static readonly lost_item_begin = "/lost-item/begin";
  static readonly lost_item_end = "/lost-item/end";
  static readonly lost_item_show = "/lost-item/show";

  static readonly lottery_scrape = "/lottery/scrape";

  /**
   * The name spells out "delete" and the path shortens it to "del", so search for both when
   * tracing mail requests. `friend_del` shortens it in the name as well.
   */
  static readonly mail_delete = "/mail/del";
  static readonly mail_detail = "/mail/detail";
  static readonly mail_get = "/mail/get";
  static readonly mail_show = "/mail/show";

  static readonly manage_show = "/manage/show";
  static readonly manage_unlock_person = "/manage/unlock-person";
  /**
   * Has the same last segment as `island_upgrade_build`, "upgrade-build", but under "/manage/".
   * Matching on the last segment alone would mix the two up.
   */
  static readonly manage_upgrade_build = "/manage/upgrade-build";
  static readonly manage_upgrade_person = "/manage/upgrade-person";

  static readonly merge_action = "/merge/action";
  static readonly merge_got_energy = "/merge/got-energy";
  static readonly merge_got_gift_free_energy = "/merge/got-gift-free-energy";
  /**
   * This name and the next leave out the "got" that their paths contain:
   * "/merge/got-unlock-atlas-rewards" and "/merge/got-unlock-bag-by-diamond". The two constants
   * above them keep it.
   */
  static readonly merge_unlock_atlas_rewards = "/merge/got-unlock-atlas-rewards";
  static readonly merge_unlock_bag_by_diamond = "/merge/got-unlock-bag-by-diamond";
  /**
   * The word is doubled because the action "merge-use-one-bond" itself starts with the name of the
   * group.
   */
  static readonly merge_merge_use_one_bond = "/merge/merge-use-one-bond";
  static readonly merge_show = "/merge/show";
  static readonly merge_show_energy = "/merge/show-energy";
  static readonly merge_show_gift = "/merge/show-gift";

  /**
   * The name says news, but the path is "/msg/show". It is the only path under "/msg/" here; other
   * message endpoints end in "show-msg" inside their own groups.
   */
  static readonly news_show = "/msg/show";

  /**
   * These two start with `paid_` although their paths are under "/new-gift/", not "/paid/". Code
   * that recognises payment requests by the "/paid/" segment would miss them.
   */
  static readonly paid_new_gift_got = "/new-gift/got-rewards";
  static readonly paid_new_gift_show = "/new-gift/show";

  static readonly new_goal_got_level_reward = "/new-goal/got-level-reward";
  static readonly new_goal_got_reward = "/new-goal/got-reward";
  static readonly new_goal_show = "/new-goal/show";

  static readonly online_reward_got_reward = "/online-reward/got-reward";
  static readonly online_reward_show = "/online-reward/show";
  /**
   * Start and end are separate requests, listed with the end first because the order is
   * alphabetical. The order of the constants says nothing about the order of calls.
   */
  static readonly online_reward_time_end = "/online-reward/time-end";
  static readonly online_reward_time_start = "/online-reward/time-start";

  /**
   * The "/paid/" group holds both direct actions, such as this one, and named sub-groups such as
   * "cool-gift" and "limit-gift" with a segment of their own.
   */
  static readonly paid_can_pay = "/paid/can-pay";
  static readonly paid_check_order = "/paid/check-order";
  static readonly paid_cool_gift_got = "/paid/cool-gift/got";
  static readonly paid_cool_gift_show = "/paid/cool-gift/show";
  static readonly paid_create_order = "/paid/create-order";
  static readonly paid_limit_gift_choose_supermarket_reward = "/paid/limit-gift/choose-supermarket-reward";
  /**
   * The path ends in "-rewards" and the name does not, so `paid_limit_gift_got_come_on_gift` is
   * easy to mistake for the path of `paid_limit_gift_show_come_on_gift`, which has no such ending.
   */
  static readonly paid_limit_gift_got_come_on_gift = "/paid/limit-gift/got-come-on-gift-rewards";
  static readonly paid_limit_gift_got_free_super_jackpot = "/paid/limit-gift/got-free-super-jackpot";
  static readonly paid_limit_gift_show = "/paid/limit-gift/show";
  static readonly paid_limit_gift_show_boost_competition = "/paid/limit-gift/show-boost-competition";
  static readonly paid_limit_gift_show_come_on_gift = "/paid/limit-gift/show-come-on-gift";
  static readonly paid_limit_gift_show_pet_gift = "/paid/limit-gift/show-pet-gift";
  static readonly paid_limit_gift_show_pet_roller_gift = "/paid/limit-gift/show-pet-roller-gift";
  static readonly paid_limit_gift_show_piggy_bank = "/paid/limit-gift/show-piggy-bank";
  static readonly paid_limit_gift_show_special_diamond = "/paid/limit-gift/show-special-diamond";
  static readonly paid_limit_gift_show_super_jackpot = "/paid/limit-gift/show-super-jackpot";
  static readonly paid_limit_gift_show_supermarket = "/paid/limit-gift/show-supermarket";
  static readonly paid_limit_gift_show_training_pet_gift = "/paid/limit-gift/show-training-pet-gift";
  static readonly paid_monthly_card_activation = "/paid/monthly-card/activation";
  static readonly paid_monthly_card_show = "/paid/monthly-card/show";
  static readonly paid_park_gift_show = "/paid/park-gift/show";
  /**
   * Both an endpoint and the parent of another. `paid_pay_by_rmb` is its sibling at
   * "/paid/pay-by-rmb", but `paid_pay_by_diamond` lies one level deeper at
   * "/paid/pay/pay-by-diamond", so the two cannot be built from one template.
   */
  static readonly paid_pay = "/paid/pay";
  static readonly paid_pay_by_rmb = "/paid/pay-by-rmb";
  static readonly paid_pay_by_diamond = "/paid/pay/pay-by-diamond";
  static readonly paid_prestige_gift_got = "/paid/prestige-gift/got";
  static readonly paid_prestige_gift_show = "/paid/prestige-gift/show";
  static readonly paid_seven_got = "/paid/seven/got";
  static readonly paid_seven_got_all = "/paid/seven/got-all";
  static readonly paid_seven_show = "/paid/seven/show";

  /**
   * Here "show" closes the path, as "buy-expel-show", while most of the park paths that show
   * something start with it, as "show-car" does.
   */
  static readonly park_buy_expel_show = "/park/buy-expel-show";
  static readonly park_buy_gas_show = "/park/buy-gas-show";
  static readonly park_exchange_parts = "/park/exchange-parts";
  static readonly park_expel = "/park/expel";
  static readonly park_get_time = "/park/get-time";
  static readonly park_got_end_reward = "/park/got-end-reward";
  static readonly park_got_expel_card_by_video = "/park/got-expel-card-by-video";
  static readonly park_got_level_reward = "/park/got-level-reward";
  static readonly park_msg = "/park/msg";
  static readonly park_open = "/park/open";
  static readonly park_parking = "/park/parking";
  /**
   * Parking at a friend's has its own path beside `park_parking`. The same split is made between
   * `park_show` and `park_show_friend`.
   */
  static readonly park_parking_friend = "/park/parking-friend";
  static readonly park_paste = "/park/paste";
  static readonly park_recall = "/park/recall";
  static readonly park_show = "/park/show";
  static readonly park_show_car = "/park/show-car";
  static readonly park_show_car_for_vs = "/park/show-car-for-vs";
  static readonly park_show_friend = "/park/show-friend";
  static readonly park_show_friend_list = "/park/show-friend-list";
  static readonly park_speed_up_start = "/park/speed-up-start";
  static readonly park_unlock = "/park/unlock";
  static readonly park_upgrade = "/park/upgrade";

  /**
   * The names drop the first half of the group: the paths are under "/pass-business/".
   * `pet_business_exchange` is unrelated by path, being under "/pet/business/".
   */
  static readonly business_buy = "/pass-business/buy";
  static readonly business_show = "/pass-business/show";

  static readonly pay_on_test = "/pay/pay-on-test";
  static readonly pay_show_vip_week = "/pay/show-vip-week";
  static readonly pay_stand_in_paid = "/pay/stand-in-paid";
  static readonly pay_stand_in_prices = "/pay/stand-in-prices";

  /**
   * The word order differs inside this group: the claims end in "pet-reward" and
   * "prestige-reward", while the views put the subject first, as "pet-show" and "prestige-show".
   */
  static readonly pay_fund_got_pet_reward = "/pay-fund/got-pet-reward";
  static readonly pay_fund_got_prestige_reward = "/pay-fund/got-prestige-reward";
  static readonly pay_fund_pet_show = "/pay-fund/pet-show";
  static readonly pay_fund_prestige_show = "/pay-fund/prestige-show";

  static readonly pay_have_fun_show = "/pay-have-fun/show";

  /**
   * This provider has only two paths, to create an order and to dispatch it. There is no
   * check-order constant for it, unlike the other "pay-on-" groups, so shared payment code cannot
   * assume one.
   */
  static readonly pay_on_apple_create_order = "/pay-on-apple/create-order";
  static readonly pay_on_apple_dispatch = "/pay-on-apple/dispatch";

  static readonly pay_on_google_check_order = "/pay-on-google/check-order";
  static readonly pay_on_google_create_order = "/pay-on-google/create-order";
  static readonly pay_on_google_dispatch = "/pay-on-google/dispatch";
  /**
   * Only this provider's group has a path for an order token. The others stop at check, create and
   * dispatch.
   */
  static readonly pay_on_google_set_order_token = "/pay-on-google/set-order-token";

  static readonly pay_on_midas_check_order = "/pay-on-midas/check-order";
  static readonly pay_on_midas_create_order = "/pay-on-midas/create-order";
  /**
   * The prefix changes within the group: `pay_on_midasds_dispatch` here, `pay_on_midas_` for the
   * two above, with the path segment the same for all three. The group "pay-on-qq-midas" below
   * does likewise, so a constant name cannot be put together from a provider prefix.
   */
  static readonly pay_on_midasds_dispatch = "/pay-on-midas/dispatch";

  static readonly pay_on_pvq_check_order = "/pay-on-pvq/check-order";
  static readonly pay_on_pvq_create_order = "/pay-on-pvq/create-order";
  static readonly pay_on_pvq_dispatch = "/pay-on-pvq/dispatch";

  static readonly pay_on_qq_midas_check_order = "/pay-on-qq-midas/check-order";
  static readonly pay_on_qq_midas_create_order = "/pay-on-qq-midas/create-order";
  static readonly pay_on_qq_midasds_dispatch = "/pay-on-qq-midas/dispatch";

  static readonly pay_on_wx_app_check_order = "/pay-on-wx-app/check-order";
  static readonly pay_on_wx_app_create_order = "/pay-on-wx-app/create-order";
  static readonly pay_on_wx_app_dispatch = "/pay-on-wx-app/dispatch";

  /**
   * The names use `tt`, while the path segment is "pay-on-zijie-mini". Search for the segment when
   * matching requests in a network log.
   */
  static readonly pay_on_tt_check_order = "/pay-on-zijie-mini/check-order";
  static readonly pay_on_tt_create_order = "/pay-on-zijie-mini/create-order";
  static readonly pay_on_tt_dispatch = "/pay-on-zijie-mini/dispatch";

  static readonly pay_recharge_got_rewards = "/pay-recharge/got-rewards";

  /**
   * Two of the three "/pay-shop/" constants start with `paid_shop_` and the one between them with
   * `pay_shop_`. The paths share one group all the same.
   */
  static readonly paid_shop_got_free_rewards = "/pay-shop/got-free-rewards";
  static readonly pay_shop_luck_roll = "/pay-shop/luck-roll";
  static readonly paid_shop_show = "/pay-shop/show";

  static readonly pay_special_staff_buy = "/pay-special-staff/buy";

  /**
   * The names contain "on" and the path segment does not: it is "pay-tap". A filter on "/pay-on-"
   * therefore leaves this provider out.
   */
  static readonly pay_on_tap_check_order = "/pay-tap/check-order";
  static readonly pay_on_tap_create_order = "/pay-tap/create-order";
  static readonly pay_on_tap_dispatch = "/pay-tap/dispatch";

  static readonly pay_vip_got_day_rewards = "/pay-vip/got-day-rewawrds";

  /**
   * The pet paths use sub-groups such as "book", "boost", "mate" and "roll", each with a segment
   * of its own, next to plain actions such as "/pet/feed".
   */
  static readonly pet_book_score_got = "/pet/book/score-got";
  static readonly pet_book_show = "/pet/book/show";
  static readonly pet_book_task_show = "/pet/book/task-show";
  static readonly pet_boost_got = "/pet/boost/got";
  static readonly pet_boost_help = "/pet/boost/help";
  static readonly pet_boost_show = "/pet/boost/show";
  static readonly pet_business_exchange = "/pet/business/exchange";
  static readonly pet_collect_got_rewards = "/pet/collect/got-rewards";
  static readonly pet_collect_put_on_wall = "/pet/collect/put-on-wall";
  static readonly pet_collect_show = "/pet/collect/show";
  static readonly pet_feed = "/pet/feed";
  static readonly pet_feed_all = "/pet/feed-all";
  static readonly pet_got_out_reward = "/pet/got-out-reward";
  static readonly pet_lock = "/pet/lock";
  static readonly pet_mate_by_self = "/pet/mate/by-self";
  static readonly pet_mate_cancel = "/pet/mate/cancel";
  static readonly pet_mate_confirm = "/pet/mate/confirm";
  /**
   * A second confirm endpoint next to `pet_mate_confirm`. Both are declared, so a change to the
   * request of one must not be assumed to cover the other.
   */
  static readonly pet_mate_confirm_new = "/pet/mate/confirm-new";
  static readonly pet_mate_got_child = "/pet/mate/got-child";
  static readonly pet_mate_pre = "/pet/mate/pre";
  static readonly pet_mate_send_msg = "/pet/mate/send-msg";
  static readonly pet_mate_send_private = "/pet/mate/send-private";
  static readonly pet_out = "/pet/out";
  static readonly pet_out_speed_up = "/pet/out-speed-up";
  static readonly pet_put_in_trask_can = "/pet/put-in-trask-can";
  static readonly pet_rename = "/pet/rename";
  static readonly pet_reset = "/pet/reset";
  static readonly pet_roll_got_invite_rewards = "/pet/roll/got-invite-rewards";
  /**
   * Doubled because the sub-group and its action have the same name: "/pet/roll/roll".
   */
  static readonly pet_roll_roll = "/pet/roll/roll";
  static readonly pet_roll_show = "/pet/roll/show";
  static readonly pet_roll_show_invite = "/pet/roll/show-invite";
  static readonly pet_sell = "/pet/sell";
  static readonly pet_show = "/pet/show";
  static readonly pet_show_adults = "/pet/show-adults";
  static readonly pet_show_total_score_po = "/pet/show-total-score-pop";
  static readonly pet_show_trash_can = "/pet/show-trash-can";
  /**
   * The name follows the `pet_out` constants, but the path puts the verb first:
   * "sync-out-rewards". It stands here, away from `pet_out`, because the list is sorted by path.
   */
  static readonly pet_out_sync_rewards = "/pet/sync-out-rewards";
  static readonly pet_take_out_from_trask_can = "/pet/take-out-from-trask-can";
  /**
   * Named `pet_fight_` but served under "/pet/train/", as is `pet_fight_train`. They are not part
   * of the "/pet-fight/" group below, while `pet_train_show` and `pet_train_unlock` share their
   * sub-group.
   */
  static readonly pet_fight_advanced = "/pet/train/advanced";
  static readonly pet_train_show = "/pet/train/show";
  static readonly pet_fight_train = "/pet/train/train";
  static readonly pet_train_unlock = "/pet/train/unlock";
  static readonly pet_unlock_trash_can = "/pet/unlock-trash-can";
  static readonly pet_upgrade = "/pet/upgrade";

  static readonly pet_box_open = "/pet-box/open";
  /**
   * The version is part of the path, so this and `pet_box_open` can be called side by side.
   * Switching a caller from one to the other means checking its parameters and reply as well.
   */
  static readonly pet_box_open_v2 = "/pet-box/open-v2";
  static readonly pet_box_show = "/pet-box/show";

  static readonly pet_fight_battle_pass_show = "/pet-fight/battle-pass-show";
  /**
   * The final rewards and the ordinary ones each have an older-style path and one ending in
   * "-new". The four names differ only by "final" and "new", so a wrong choice is easy to
   * overlook.
   */
  static readonly pet_fight_got_battle_pass_final_rewards = "/pet-fight/got-battle-pass-final-rewards";
  static readonly pet_fight_got_battle_pass_final_rewards_new = "/pet-fight/got-battle-pass-final-rewards-new";
  static readonly pet_fight_got_battle_pass_rewards = "/pet-fight/got-battle-pass-rewards";
  static readonly pet_fight_got_battle_pass_rewards_new = "/pet-fight/got-battle-pass-rewards-new";
  static readonly pet_fight_got_battle_pass_task = "/pet-fight/got-battle-pass-task";
  static readonly pet_fight_got_success_rewards = "/pet-fight/got-success-rewards";
  static readonly pet_fight_got_ticket = "/pet-fight/got-ticket";
  static readonly pet_fight_match = "/pet-fight/match";
  static readonly pet_fight_rank = "/pet-fight/rank";
  static readonly pet_fight_save_team = "/pet-fight/save-team";
  static readonly pet_fight_show = "/pet-fight/show";
  static readonly pet_fight_show_history = "/pet-fight/show-history";
  static readonly pet_fight_unlock = "/pet-fight/unlock";

  static readonly pet_peak_confirm_guess_result = "/pet-peak/confirm-guess-result";
  /**
   * The names mention a shop that the paths leave out: "/pet-peak/exchange" and
   * "/pet-peak/exchange-history".
   */
  static readonly pet_peak_shop_exchange = "/pet-peak/exchange";
  static readonly pet_peak_shop_exchange_history = "/pet-peak/exchange-history";
  static readonly pet_peak_get_guess_info = "/pet-peak/get-guess-info";
  static readonly pet_peak_get_my_rank = "/pet-peak/get-my-rank";
  static readonly pet_peak_guess = "/pet-peak/guess";
  static readonly pet_peak_show = "/pet-peak/show";
  /**
   * The name says history, but the path is "show-fight-detail". The path "show-fight-history"
   * belongs to the next constant, so these two are easily swapped.
   */
  static readonly pet_peak_show_history = "/pet-peak/show-fight-detail";
  static readonly pet_peak_show_fight_history = "/pet-peak/show-fight-history";
  static readonly pet_peak_show_guess_history = "/pet-peak/show-guess-history";

  static readonly player_add_gold = "/player/add-gold";
  static readonly player_auto = "/player/auth";
  static readonly player_change_language = "/player/change-language";
  static readonly player_check_id_card = "/player/check-id-card";
  /**
   * The name is plural and the path singular, "choose-avatar-frame". `player_show_avatar_frames`
   * is plural in both.
   */
  static readonly player_choose_avatar_frames = "/player/choose-avatar-frame";
  static readonly player_del_account = "/player/del-account";
  static readonly player_got_discord_rewards = "/player/got-discord-rewards";
  static readonly player_got_offline_reward = "/player/got-offline-reward";
  static readonly player_got_resource_pop_rewards = "/player/got-resource-pop-rewards";
  /**
   * The words are reordered: the path is "got-sign-cumulative-rewards", so it sorts among the
   * "got-" paths and away from `player_sign`.
   */
  static readonly player_sign_got_cumulative_reward = "/player/got-sign-cumulative-rewards";
  static readonly player_got_windfall = "/player/got-windfall";
  static readonly player_log = "/player/log";
  static readonly player_mute = "/player/mute";
  /**
   * The only constant in the "/player/" group without the `player_` prefix, so a search by prefix
   * passes over it.
   */
  static readonly notice_show = "/player/notice-show";
  static readonly player_random_name = "/player/random-name";
  static readonly player_reEnter = "/player/re-enter";
  static readonly player_redeem_get_reward = "/player/redeem/get-reward";
  static readonly player_report = "/player/report";
  /**
   * `LoginData` holds the matching fields `clientDaily` and, for the next path, `clientData`. It
   * has a `clientData2` as well, for which this table has no path of its own.
   */
  static readonly player_set_client_daily = "/player/set-client-daily";
  static readonly player_set_client_data = "/player/set-client-data";
  static readonly player_set_device_token = "/player/set-device-token";
  /**
   * Written in camel case like `player_reEnter` and `player_setStat`, while the path keeps its
   * hyphen. The neighbours use underscores, so the spelling has to be looked up, not guessed.
   */
  static readonly player_setGuide = "/player/set-guide";
  static readonly player_set_name = "/player/set-name";
  static readonly player_setStat = "/player/set-stat";
  static readonly player_setting = "/player/setting";
  static readonly player_show_avatar_frames = "/player/show-avatar-frames";
  static readonly player_sign = "/player/sign";
  static readonly player_sync_energy = "/player/sync-energy";
  static readonly player_sync_vip = "/player/sync-vip";
  static readonly player_tga_log = "/player/tga-log";
  /**
   * The batch form is a separate path and not an option of `player_tga_log`, so the sender has to
   * choose between them for each request.
   */
  static readonly player_tga_log_batch = "/player/tga-log-batch";
  static readonly player_unlock_day_night = "/player/unlock-day-night";

  static readonly popularize_exchange = "/popularize/exchange";
  static readonly popularize_got_task_coin = "/popularize/got-task-coin";
  static readonly popularize_got_up_to_standard_rewards = "/popularize/got-up-to-standard-rewards";
  static readonly popularize_show = "/popularize/show";
  static readonly popularize_show_invite_list = "/popularize/show-invite-list";

  static readonly prestige_got_reward = "/prestige/got-reward";
  static readonly prestige_show = "/prestige/show";
  /**
   * The name reverses the path: `title_unlock` against "unlock-title". The "/title/" group near
   * the end of the table is a different one.
   */
  static readonly prestige_title_unlock = "/prestige/unlock-title";
  static readonly prestige_watch_video_for_vip = "/prestige/watch-video-for-vip";

  static readonly rank_like = "/rank/like";
  static readonly rank_show = "/rank/show";
  /**
   * The speed, total and zone views each have a path ending in "-show"; `rank_show` is the plain
   * one.
   */
  static readonly rank_speed_show = "/rank/speed-show";
  static readonly rank_total_show = "/rank/total-show";
  static readonly rank_zone_show = "/rank/zone-show";

  static readonly red_bag_giveup = "/red-bag/give-up";
  /**
   * The path repeats the group's name at the end, "got-receive-red-bag", and the constant leaves
   * that out.
   */
  static readonly red_bag_got_receive = "/red-bag/got-receive-red-bag";
  static readonly red_bag_open = "/red-bag/open";
  static readonly red_bag_open_by_video = "/red-bag/open-by-video";
  static readonly red_bag_send = "/red-bag/send";

  static readonly red_flower_got_rewards = "/red-flower/got-rewards";
  static readonly red_flower_got_task = "/red-flower/got-task";
  static readonly red_flower_show = "/red-flower/show";

  static readonly select_road_fight = "/select-road/fight";
  static readonly select_road_got_hung_up_rewards = "/select-road/got-hung-up-rewards";

  /**
   * This group and "selection-new" are separate sets of endpoints. `LoginData` keeps their blocks
   * apart too, as `selection` and `selectionNew`, and the second may be null.
   */
  static readonly selection_got_rank_reward = "/selection/got-rank-reward";
  static readonly selection_open = "/selection/open";
  static readonly selection_show = "/selection/show";
  static readonly selection_start = "/selection/start";

  static readonly selection_new_add_friend = "/selection-new/add-friend";
  static readonly selection_new_got_rewards = "/selection-new/got-rewards";
  static readonly selection_new_join = "/selection-new/join";
  static readonly selection_new_leave = "/selection-new/leave";
  static readonly selection_new_show = "/selection-new/show";
  static readonly selection_new_unlock = "/selection-new/unlock";

  static readonly shop_buy = "/shop/buy";
  /**
   * Buying has two paths, this one and the plain `shop_buy`. The default rows for diamond items
   * are in `shopDiamondItemConfigs` of `LoginData`.
   */
  static readonly shop_buy_diamond_item = "/shop/buy-diamond-item";
  static readonly shop_show = "/shop/show";
  static readonly shop_show_energy_gift = "/shop/show-energy-gift";

  static readonly slingshot_attack = "/slingshot/attack";
  /**
   * The names put "friend" before the verb and the paths after it: `slingshot_friend_attack` is
   * "attack-friend". Refresh and show do the same, but `slingshot_friend_list` has the same order
   * in both.
   */
  static readonly slingshot_friend_attack = "/slingshot/attack-friend";
  static readonly slingshot_exchange = "/slingshot/exchange";
  static readonly slingshot_friend_list = "/slingshot/friend-list";
  static readonly slingshot_get_stone = "/slingshot/get-stone";
  static readonly slingshot_refresh = "/slingshot/refresh";
  static readonly slingshot_friend_refresh = "/slingshot/refresh-friend";
  static readonly slingshot_show = "/slingshot/show";
  static readonly slingshot_friend_show = "/slingshot/show-friend";
  static readonly slingshot_show_msg = "/slingshot/show-msg";

  static readonly spring_festival_buy_gift = "/spring-festival/buy-gift";
  /**
   * A complete endpoint that is also the parent of "/spring-festival/exchange/show". Code that
   * matches paths by their beginning would take the second for the first; the same holds for
   * "sign" and "sign/sync-dot" below.
   */
  static readonly spring_festival_exchange = "/spring-festival/exchange";
  static readonly spring_festival_exchange_show = "/spring-festival/exchange/show";
  static readonly spring_festival_got_signet_by_video = "/spring-festival/got-signet-by-video";
  static readonly spring_festival_nian_attack = "/spring-festival/nian/attack";
  /**
   * The path ends in "-by-video", which the name leaves out. `spring_festival_got_signet_by_video`
   * above keeps it.
   */
  static readonly spring_festival_nian_got_energy = "/spring-festival/nian/got-energy-by-video";
  static readonly spring_festival_nian_got_rewards = "/spring-festival/nian/got-rewards";
  static readonly spring_festival_nian_show = "/spring-festival/nian/show";
  /**
   * The "pray" sub-group has three share-box paths that differ by few words:
   * "got-share-box-rewards", "open-my-share-box" and "open-share-box". The middle one carries the
   * word "my", the only mark that separates the two opens.
   */
  static readonly spring_festival_pray_choose_big_rewards = "/spring-festival/pray/choose-big-rewards";
  static readonly spring_festival_pray_go_next = "/spring-festival/pray/go-next";
  static readonly spring_festival_pray_got_share_box_rewards = "/spring-festival/pray/got-share-box-rewards";
  static readonly spring_festival_pray_open_my_share_box = "/spring-festival/pray/open-my-share-box";
  static readonly spring_festival_pray_open_share_box = "/spring-festival/pray/open-share-box";
  static readonly spring_festival_pray_show_share = "/spring-festival/pray/show-share";
  static readonly spring_festival_pray_sign = "/spring-festival/pray/sign";
  static readonly spring_festival_show = "/spring-festival/show";
  static readonly spring_festival_show_msg = "/spring-festival/show-msg";
  static readonly spring_festival_sign = "/spring-festival/sign";
  static readonly spring_festival_sign_sync_dot = "/spring-festival/sign/sync-dot";
  static readonly spring_festival_task_got_reward = "/spring-festival/task/got-reward";
  static readonly spring_festival_task_show = "/spring-festival/task/show";
  static readonly spring_festival_view_gift = "/spring-festival/view-gift";
  /**
   * The "word" sub-group has an exchange of its own, separate from `spring_festival_exchange`,
   * which lies directly under "/spring-festival/".
   */
  static readonly spring_festival_word_exchange = "/spring-festival/word/exchange";
  static readonly spring_festival_word_send = "/spring-festival/word/send";
  static readonly spring_festival_word_show_share = "/spring-festival/word/show-share";

  /**
   * Doubled because the group is "system-unlock" and the action is "unlock". The dice bet has its
   * own path below.
   */
  static readonly system_unlock_unlock = "/system-unlock/unlock";
  static readonly system_unlock_unlock_dice_bet = "/system-unlock/unlock-dice-bet";

  /**
   * The name says "bound" and the path "bind-facebook", while in the next constant both say
   * "bound".
   */
  static readonly third_account_bound_facebook = "/third-account/bind-facebook";
  static readonly third_account_bound = "/third-account/bound";
  static readonly third_account_get = "/third-account/get";
  static readonly third_account_got_facebook_rewards = "/third-account/got-facebook-rewards";

  static readonly title_got_day_reward = "/title/got-day-reward";
  static readonly title_show = "/title/show";

  static readonly video_add_island_bet = "/video/add-island-bet";
  static readonly video_add_rewards = "/video/add-rewards";
  static readonly video_get = "/video/get";
  /**
   * Close in name to `video_show_got_gold`, which is a separate path. One starts with "got" and
   * the other with "show".
   */
  static readonly video_got_gold = "/video/got-gold";
  static readonly video_got_island_bet_gift = "/video/got-island-bet-gift";
  static readonly video_got_random_jigsaw = "/video/got-random-jigsaw";
  static readonly video_show_got_gold = "/video/show-got-gold";
  static readonly video_show_island_bet = "/video/show-island-bet";
  /**
   * The four "ultimate-service" paths form a sub-group with its own segment, while the other video
   * paths put the action directly after "/video/".
   */
  static readonly video_ultimate_service_got_rewards = "/video/ultimate-service/got-rewards";
  static readonly video_ultimate_service_open = "/video/ultimate-service/open";
  static readonly video_ultimate_service_show = "/video/ultimate-service/show";
  static readonly video_ultimate_service_show_video = "/video/ultimate-service/show-video";
  static readonly video_watch = "/video/watch";

  static readonly wood_factory_click = "/wood-factory/click";

  static readonly wx_subscribe_callback = "/wx/subscribe-callback";
}
