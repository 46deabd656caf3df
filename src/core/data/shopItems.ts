/** What is sold for diamonds, by its number in the server's table. */
export enum shopDiamondItemConfigs {
  horn = 101,
  slingshotStone = 102,
  slingshotCard = 103,
  parkExpelCard = 104,
  parkGas = 105,
  renameCard = 106,
  guildRenameCard = 107,
  nbJigsaw = 108,
  wanted = 109,
  petFood = 110,
  petToy = 111,
  petCoin = 112,
  petBoxKey3 = 114,
}
