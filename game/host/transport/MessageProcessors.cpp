/*
 * Masks the payload of two kinds of response in the copy meant for the log.
 */
#include "game/host/transport/MessageProcessors.h"

#include "game/host/transport/PersonalData.h"

namespace host {

void PersonalDataProcessor::Process(std::optional<NativeMessage>& message, MessageOperation) {
  // An earlier processor may have cleared the message.
  if (!message || message->Type() != MessageType::Response) return;
  std::string name = message->Name();
  if (name != HostOutgoingMessages::Configuration && name != HostOutgoingMessages::UserUpdate) return;

  Json payload = message->Payload();
  // The message is rebuilt only if something was masked, with its type, track id, name and error
  // carried over.
  if (MaskPersonalData(payload))
    message = NativeMessage(message->Type(), message->TrackId(), name, payload, message->Error());
}

}  // namespace host
