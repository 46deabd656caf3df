import { secondsLeft } from "#core/data/Deadline.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { islandData } from "../model/IslandProxy.ts";
import { QuestStatus } from "../rules/statuses.ts";

/**
 * The serial of the quest whose thing was found. So that the reward outlasts a restart, it is kept on the device, and in
 * `clientData` for the player's other devices.
 */
const foundKey = "foundLostItem";
const sharedKey = 20000;

export function markFound() {
  const { serial } = islandData.lostItem;
  FileCtl.setUserValue(foundKey, serial);
  LoginData.clientData[sharedKey] = serial;
  HttpServer._ins.postReq(ServerMsg.player_set_client_data, { key: sharedKey, val: serial });
}

export const forgetFound = () => FileCtl.removeUserValue(foundKey);

export function questStatus(): QuestStatus {
  const { lostItem } = islandData;
  const { status, serial, endRemain } = lostItem;
  if (status !== QuestStatus.searching && status !== QuestStatus.failed) return status;
  const isFound = FileCtl.getUserValue(foundKey) === String(serial) || LoginData.clientData[sharedKey] === serial;
  if (isFound) return QuestStatus.found;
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
