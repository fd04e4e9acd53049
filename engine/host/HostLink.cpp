/*
 * Carries texts both ways between the game and its host. What the game calls runs at once, found
 * by class and method name, while texts for the game wait in a list until the input phase of a
 * frame. No lock guards either, so both sides have to stay on the main thread.
 */
#include "engine/host/HostLink.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/World.h"

namespace engine {

class HostLink::Offering final : public Object, public IDisposable {
 public:
  explicit Offering(Method method) : Offered(std::move(method)) {}
  // The entry stays in the map with an empty method, which `Call` refuses just like an unknown
  // name.
  void Dispose() override { Offered = nullptr; }

  Method Offered;
};

HostLink::HostLink() {
  The<FrameLoop>().Always(FramePhase::Input, [this] { DeliverWaiting(); });
}

Ref<IDisposable> HostLink::Offer(std::string className, std::string methodName, Method method) {
  return _offers[{std::move(className), std::move(methodName)}] = New<Offering>(std::move(method));
}

void HostLink::Deliver(std::string objectName, std::string text) {
  _waiting.push_back({std::move(objectName), std::move(text)});
}

void HostLink::Call(const std::string& className, const std::string& methodName, const std::string& text) {
  auto offer = _offers.find({className, methodName});
  // A copy, because the host may withdraw the method from within it.
  Method method = offer == _offers.end() ? nullptr : offer->second->Offered;
  if (!method) throw InvalidOperation(fmt::format("The host has no method {}.{}", className, methodName));
  method(text);
}

void HostLink::DeliverWaiting() {
  // The list is taken out first, so a text that a receiver delivers meanwhile waits for the next
  // frame.
  for (const Letter& letter : std::exchange(_waiting, {})) {
    auto object = The<World>().FindNamed(letter.ObjectName);
    auto receiver = object ? object->GetComponent<IHostMessageReceiver>() : nullptr;
    if (!receiver) {
      Log::Warning("Nothing named '{}' takes messages of the host", letter.ObjectName);
      continue;
    }
    LogFailures([&] { receiver->PushMessage(letter.Text); });
  }
}

}  // namespace engine
