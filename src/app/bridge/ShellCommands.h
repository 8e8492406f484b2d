#pragma once

// The numbers by which the game and the phone's shell understand each other. An answer mostly bears the
// number of its command.
namespace ShellCommand {
enum : int {
  CopyText = 120,
  NetworkState = 5240,
  PasteText = 5241,
  Version = 5242,
  PackageId = 5243,
  DeviceId = 5244,
  OrderNumber = 5247,
  Ratio = 5248,
  ShareWithFriend = 10280,
  Share = 10281,
  SharePicture = 10282,
  SharePictureWithFriend = 10283,
  LeaveGame = 20102,
  MoreGames = 20103,
  Review = 20104,
  Advert = 20105,
  ActiveUser = 20107,
  CustomerService = 20109,
  OpenPage = 20111,
  GameStarted = 20112,
  Pay = 20113,
  OpenWebView = 20114,
  CloseWebView = 20115,
  RemoveWebView = 20116,
  OpenedFrom = 20117,
  Language = 20118,
  Room = 20119,
  Country = 20200,
  SocialLogin = 20201,
};
}

namespace ShellAnswer {
enum : int {
  GemsPaid = 20100,
  GemsNotPaid = 20101,
  Toast = 20106,  // a text for the player
  Probe = 20108,  // answered at once
  Paid = 20113,
  NotPaid = 20114,      // also answers OpenWebView: only who has an order open may take it for this
  GemsMessage = 80101,  // the order waits, and the player should know why
};
}
