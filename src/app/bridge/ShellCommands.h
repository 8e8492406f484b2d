#pragma once

// The numbers by which the game and the phone's shell understand each other, and the texts that go with them.
// An answer mostly has the number of its command. A "door" is the number of the page on which gems are
// bought.
namespace ShellCommand {
enum : int {
  CopyText = 120,
  NetworkState = 5240,      // a question: "WIFI", or something else
  PasteText = 5241,         // a question
  Version = 5242,           // a question: "1.0.0.0"
  PackageId = 5243,         // a question; nothing uses the answer
  DeviceId = 5244,          // a question: names the player, and never changes
  OrderNumber = 5247,       // a question: a new number each time
  Ratio = 5248,             // a question; nothing uses the answer
  ShareWithFriend = 10280,  // this and the next three: "1" shared, "0" not
  Share = 10281,
  SharePicture = 10282,
  SharePictureWithFriend = 10283,
  LeaveGame = 20102,  // ends the activity
  MoreGames = 20103,
  Review = 20104,
  Advert = 20105,  // "1" watched to its end, "0" not, "2" there is none
  ActiveUser = 20107,
  CustomerService = 20109,
  OpenPage = 20111,
  GameStarted = 20112,
  Pay = 20113,          // "door,order,gems,type": ShellAnswer::Paid or NotPaid
  OpenWebView = 20114,  // "address,x,y,width,height": "1" when it has loaded
  CloseWebView = 20115,
  RemoveWebView = 20116,
  OpenedFrom = 20117,  // a question; nothing uses the answer
  Language = 20118,
  Room = 20119,
  Country = 20200,      // a question: "US"
  SocialLogin = 20201,  // "1" done, "0" failed
};
}

namespace ShellAnswer {
enum : int {
  GemsPaid = 20100,
  GemsNotPaid = 20101,
  Toast = 20106,        // a text for the player
  Probe = 20108,        // answered at once
  Paid = 20113,         // "door,order,gems" of the command; it may come at any time, and twice
  NotPaid = 20114,      // also answers OpenWebView, so it counts only while an order is open
  GemsMessage = 80101,  // the order waits, and the player should know why
};
}
