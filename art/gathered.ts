import type { Pictures } from "./draw/index.ts";

/**
 * Pictures that the start waits for. Wherever they are drawn, they share these sheets, so that nobody waits for the whole
 * kit, all icons and all heads.
 */
const sheets: Record<string, RegExp[]> = {
  loadingScene: [/^image\/start\/(progress_\w+|button|age)$/],
  // Only a day's first start shows these.
  dayOpen: [/^image\/dayOpen\//],
  // And only players who have hired them see these.
  specialStaff: [/^image\/main\/specialStaff/],
  mainScreen: [
    /^image\/kit\/(hud_\w+|pill|btn_plus|dot|dot_number|lock|star|level_plate|dark_24|dark_40|white_40|row_orange)$/,
    /^image\/kit\/(item_mask|img_loading|toast_red)$/,
    /^image\/comIcon\/comIcon_(gold|wood|diamond|avatarFrame1)$/,
    /^image\/headImg\/head1$/,
    /^image\/common\/cloud_\w+$/,
    /^image\/build\/lampLight$/,
    /^image\/island1\/car_[12]$/,
    /^image\/main\/(dice|income|main_chat|menu|online|pet|task|daily|explore|get_gold|guild|icon|merge|shop)/,
  ],
  // A newcomer does not have these buttons yet.
  laterButtons: [/^image\/main\//],
};

/** The pictures by the sheet that they go to: that of their group, unless they are named above. */
export function gather(groups: Map<string, Pictures>): Map<string, Pictures> {
  const gathered = new Map<string, Pictures>();
  for (const [group, pictures] of groups) {
    for (const [path, picture] of Object.entries(pictures)) {
      const name = Object.keys(sheets).find((sheet) => sheets[sheet]!.some((form) => form.test(path))) ?? group;
      gathered.set(name, Object.assign(gathered.get(name) ?? {}, { [path]: picture }));
    }
  }
  return gathered;
}
