import { secondsLeft } from "#core/data/Deadline.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { islandData } from "../model/IslandProxy.ts";
import { QuestStatus } from "../rules/statuses.ts";

/** The serial of the quest whose thing was found. It is kept on the device, so that the reward outlasts a restart. */
const foundKey = "foundLostItem";

export const markFound = () => FileCtl.setUserValue(foundKey, islandData.lostItem.serial);
export const forgetFound = () => FileCtl.removeUserValue(foundKey);

export function questStatus(): QuestStatus {
  const { lostItem } = islandData;
  const { status, serial, endRemain } = lostItem;
  if (status !== QuestStatus.searching && status !== QuestStatus.failed) return status;
  if (FileCtl.getUserValue(foundKey) === String(serial)) return QuestStatus.found;
  return secondsLeft(endRemain, lostItem) > 0 ? QuestStatus.searching : QuestStatus.failed;
}

export const lostThingPicture = () => `image/events/looking/e_looking_item${islandData.lostItem.id}`;

/** Fetches what a visitor has lost. */
export function showLostItem(done: () => void) {
  HttpServer._ins.getReq(ServerMsg.lost_item_show, {}, ({ lostItem }) => {
    islandData.lostItem = lostItem;
    done();
  });
}
