#pragma once

#include "engine/base/Disposable.h"
#include "engine/base/Runtime.h"

namespace engine {

// A component of the scene object that the host addresses its messages to.
class IHostMessageReceiver {
 public:
  virtual ~IHostMessageReceiver() = default;
  virtual void PushMessage(const std::string& text) = 0;
};

// The line between the game and the application that it runs in. Nothing but texts crosses it, whole and in order, on
// the main thread. Each side knows the other only by names.
class HostLink final : public Module {
 public:
  using Method = std::function<void(const std::string& text)>;

  HostLink();

  // For the host: lets the game call a method of a bridge class, until the result is disposed.
  [[nodiscard]] Ref<IDisposable> Offer(std::string className, std::string methodName, Method method);
  // For the host: hands a text to the scene object of this name when the next frame begins, so never while the game is
  // in the middle of something. It is logged when no such object takes it, or when that throws.
  void Deliver(std::string objectName, std::string text);

  // For the game: calls the host at once. Throws what the method throws, and `InvalidOperation` when there is none.
  void Call(const std::string& className, const std::string& methodName, const std::string& text);

 private:
  class Offering;
  struct Letter {
    std::string ObjectName, Text;
  };

  void DeliverWaiting();

  std::map<std::pair<std::string, std::string>, Ref<Offering>> _offers;
  std::vector<Letter> _waiting;
};

}  // namespace engine
