/*
 * Plays the host for the older bridge: it takes the texts sent to the bridge's class and method,
 * records them as JSON and delivers the answer scripted for their type, if there is one. The
 * constructor offers the host's side before it makes the entity, and the destructor ends both in
 * reverse order.
 */
#include "game/host/test/TestBridge.h"

#include "engine/assets/Assets.h"
#include "engine/base/Enum.h"
#include "engine/host/HostLink.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeEntity.h"
#include "game/host/older/NativeBridgeView.h"

namespace host {

TestBridge::TestBridge() {
  _parts.push_back(The<HostLink>().Offer(NativeBridge::HostClass, NativeBridge::HostMethod,
                                         [this](const std::string& text) { Hear(text); }));
  _parts.push_back(New<NativeBridgeEntity>(
      {.ViewTemplate = The<Assets>().Load<NativeBridgeView>("legacy/host/NativeBridge"), .NativeCallback = _callback}));
}

// The offered function writes to this object's members, so it has to end while they still exist.
TestBridge::~TestBridge() { DisposeLastFirst(std::move(_parts)); }

Ref<INativeBridge> TestBridge::Bridge() const { return The<NativeBridgeInstance>().Bridge; }

void TestBridge::AnswerWith(GameTypes type, Json answer) { _answers[std::string(NameOf(type))] = std::move(answer); }

void TestBridge::Tell(const Json& message) {
  The<HostLink>().Deliver(NativeBridgeEntity::ViewRequiredName, ToText(message));
}

std::vector<Json> TestBridge::Sent(GameTypes type) const {
  // Filters a copy, so the full record stays as it is.
  auto sent = _sent;
  std::erase_if(sent, [&](const Json& message) { return message.at("type") != NameOf(type); });
  return sent;
}

void TestBridge::Hear(const std::string& text) {
  _sent.push_back(ParseJson(text));
  // An answer stays in the table and is told again for each message of its type.
  auto answer = _answers.find(_sent.back().at("type"));
  if (answer != _answers.end()) Tell(answer->second);
}

}  // namespace host
