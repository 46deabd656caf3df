/**
 * Numbers the tabs by the index with which the shop opens.
 */
export enum ShopTab {
  welfare = 0,
  hot = 1,
  energy = 2,
  diamonds = 3,
}
