#pragma once

#include "engine/data/Records.h"
#include "game/host/INativeClient.h"

namespace host {

// Something that the game asks of its host, as often as it likes. A request is a light value, and what it has sent goes
// on without it. Sending ends with `OperationCancelled` when the host doesn't answer in time.
class BaseRequest {
 public:
  explicit BaseRequest(Ref<OutputMessenger> output) : Output(std::move(output)) {}

 protected:
  Task<NativeMessage> Ask(std::string_view name, Json payload = {}, std::optional<float> timeout = {}) const;
  // For those to whom it is enough that an answer comes.
  Task<> Tell(std::string_view name, Json payload = {}, std::optional<float> timeout = {}) const;

  Ref<OutputMessenger> Output;
};

// A request that is nothing but a name and perhaps a record.
template <const std::string_view& Name, class... Payload>
class PlainRequest final : public BaseRequest {
 public:
  using BaseRequest::BaseRequest;

  Task<> Send(const Payload&... payload) const { return Tell(Name, ToJson(payload)...); }
};

}  // namespace host
