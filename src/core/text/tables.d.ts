/** The texts of one language, made from the tables in src/core/texts when the client is built. */
declare module "texts:*" {
  const table: Record<string, string>;
  export default table;
}
