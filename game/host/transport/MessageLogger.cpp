/*
 * Passes a copy of each message through the processors, in the order they were added, and logs
 * what they leave.
 */
#include "game/host/transport/MessageLogger.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"

namespace host {

void MessageLogger::RemoveProcessor(const Ref<IMessageProcessor>& processor) {
  // Takes out one entry, the first match, and does nothing if there is none.
  if (auto found = std::ranges::find(_processors, processor); found != _processors.end()) _processors.erase(found);
}

void MessageLogger::Log(const NativeMessage& message, MessageOperation operation) {
  std::optional shown = message;
  // Goes on after a processor has cleared the message, so each one has to expect an empty
  // optional.
  for (auto& processor : _processors) processor->Process(shown, operation);
  if (shown) Log::Info("{} {}: {} {}", NameOf(operation), NameOf(shown->Type()), shown->Name(), shown->ToJson());
}

}  // namespace host
