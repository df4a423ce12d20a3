// The server's result codes that the client acts on or the practice server sends. Every other code only has a text.
#pragma once

#include <cstdint>

namespace quenza {

enum class ResultCode : std::int32_t {
  Ok = 0,
  CloseItemPopups = 6,
  CoinsFull = 15,
  MoneyFull = 16,
  InventoryFull = 17,
  NotEnoughMoney = 18,
  NotEnoughCoins = 20,
  NotEnoughClovers = 21,
  NotForSale = 22,
  ItemNotOwned = 24,
  CannotEquip = 25,
  AlreadyTopLevel = 27,
  UnfitMaterial = 28,
  CannotCompose = 29,
  CloverNotSent = 34,
  CloverSendLimit = 35,
  CloverNotAccepted = 36,
  CloverReceiveLimit = 37,
  RoomNotCreated = 50,
  WithdrawalPending = 51,
  AccountWithdrawn = 52,
  ChannelUnavailable = 54,
  ChannelFull = 55,
  AlreadyInRoom = 56,
  NotEverybodyReady = 74,
  RoomUnavailable = 78,
  NoBusinessTicket = 85,
  NoFirstClassTicket = 86,
  CannotInvite = 89,
  MatchedRoomGone = 90,
  ChannelMoveFailed = 96,
  LoginExpired = 98,
  ComputerMatchFailed = 100,
  LuckyInventoryFull = 103,
  PlainNotice = 108,
  PlatformNotice = 1000,
};

}  // namespace quenza
