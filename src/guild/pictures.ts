/**
 * Turns a bare picture name into its path under the guild's merge folder.
 */
export const guildPicture = (name: string) => `image/guild/merge/${name}`;
