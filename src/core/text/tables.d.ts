/** The few texts that show before those of one language are loaded. */
declare module "texts:first" {
  const tables: Record<import("../tables/languages.ts").Language, Record<string, string>>;
  export default tables;
}

/** The texts of one language, made from the tables in src/core/texts when the client is built. */
declare module "texts:*" {
  const table: Record<string, string>;
  export default table;
}
