/*
 * Carries messages out: one sender calls the configured host method with the JSON text, the other
 * logs a message and forwards it to the sender it wraps.
 */
#include "game/host/transport/HostSenders.h"

#include "engine/host/HostLink.h"
#include "game/host/transport/MessageLogger.h"

namespace host {

void AndroidHostSender::SendMessage(const NativeMessage& message) {
  The<HostLink>().Call(_config.ClassName, _config.MethodName, message.ToJson());
}

LoggingHostSender::LoggingHostSender(Ref<IMessageSender> sender, Ref<IMessageLogger> logger)
    : _sender(std::move(sender)), _logger(std::move(logger)) {
  // A missing sender shows when the object is made and not at the first message.
  if (!_sender) throw NullReference("Sender is null");
}

void LoggingHostSender::SendMessage(const NativeMessage& message) {
  if (_logger) _logger->Log(message, MessageOperation::Send);
  _sender->SendMessage(message);
}

}  // namespace host
