#pragma once

#include "engine/data/Fields.h"
#include "game/host/messaging/BaseMessenger.h"

namespace host {

class IMessageLogger;

// What the host calls its bridge, and the method of it that takes a message.
struct AndroidSenderConfig {
  std::string ClassName;
  std::string MethodName;

  void Fields(engine::Fields& f) {
    f("ClassName", ClassName);
    f("MethodName", MethodName);
  }
};

// Hands each message to the host as a text.
class AndroidHostSender final : public Object, public IMessageSender {
 public:
  explicit AndroidHostSender(AndroidSenderConfig config) : _config(std::move(config)) {}

  void SendMessage(const NativeMessage& message) override;

 private:
  AndroidSenderConfig _config;
};

// Logs each message before another sender gets it.
class LoggingHostSender final : public Object, public IMessageSender {
 public:
  // The logger may be missing.
  LoggingHostSender(Ref<IMessageSender> sender, Ref<IMessageLogger> logger);

  void SendMessage(const NativeMessage& message) override;

 private:
  Ref<IMessageSender> _sender;
  Ref<IMessageLogger> _logger;
};

}  // namespace host
