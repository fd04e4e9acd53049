#pragma once

#include "engine/base/Ref.h"
#include "game/host/messaging/NativeMessage.h"

namespace host {

enum class MessageOperation : uint8_t { Send, Receive };
BOOST_DESCRIBE_ENUM(MessageOperation, Send, Receive)

class IMessageLogger {
 public:
  virtual ~IMessageLogger() = default;
  virtual void Log(const NativeMessage& message, MessageOperation operation) = 0;
};

// Changes what the log will show of a message, or clears it to keep it out.
class IMessageProcessor {
 public:
  virtual ~IMessageProcessor() = default;
  virtual void Process(std::optional<NativeMessage>& message, MessageOperation operation) = 0;
};

// Writes a line for each message, as its processors leave it.
class MessageLogger final : public Object, public IMessageLogger {
 public:
  void AddProcessor(Ref<IMessageProcessor> processor) { _processors.push_back(std::move(processor)); }
  void RemoveProcessor(const Ref<IMessageProcessor>& processor);
  void ClearProcessors() { _processors.clear(); }

  void Log(const NativeMessage& message, MessageOperation operation) override;

 private:
  std::vector<Ref<IMessageProcessor>> _processors;
};

}  // namespace host
