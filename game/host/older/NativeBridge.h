#pragma once

#include "engine/data/Json.h"
#include "game/core/invoke/TryInvoke.h"

namespace host {

// The way to the host that the older town and the arcade games know. Only the older town opens it, so in the present one
// all that is sent here goes nowhere.
class NativeBridge final : public Module {
 public:
  // Takes the text of a message.
  using Sender = std::function<void(const std::string&)>;

  void Open(Sender sender) { _sender = std::move(sender); }
  void Close() { _sender = nullptr; }

  // A message is an object with its type, such as "REFRESH_PLAQUE", and what else there is to say.
  void SendToNative(std::string_view type, const Json& members = Json::object()) const {
    Json message = {{"type", type}};
    message.update(members);
    core::TryInvoke(_sender, ToText(message));
  }

 private:
  Sender _sender;
};

}  // namespace host
