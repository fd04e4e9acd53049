#pragma once

namespace legacy {

// Asks for the town to be loaded anew, for the same player or, after a log-out, for whoever signs in. Heard only while
// the player is in the town: `The<MessageBroker>().Publish(ReloadMessage{})`.
struct ReloadMessage {
  bool LogOut = false;
  // The host has signed somebody else in. That is heard wherever the player is, also on the way into the town.
  bool IsForAnother = false;
};

}  // namespace legacy
