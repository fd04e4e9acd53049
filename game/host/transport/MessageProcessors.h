#pragma once

#include "game/host/requests/HostOutgoingMessages.h"
#include "game/host/transport/MessageLogger.h"

namespace host {

// Masks tokens, e-mail addresses and passwords in the two answers that tell about the user.
class PersonalDataProcessor final : public Object, public IMessageProcessor {
 public:
  void Process(std::optional<NativeMessage>& message, MessageOperation operation) override;
};

// Keeps all messages of one name out of the log.
template <const std::string_view& Name>
class HideProcessor final : public Object, public IMessageProcessor {
 public:
  void Process(std::optional<NativeMessage>& message, MessageOperation) override {
    if (message && message->Name() == Name) message.reset();
  }
};

using HideProgressProcessor = HideProcessor<HostOutgoingMessages::AppLoadingProgress>;
using HideLegacyAnalyticsProcessor = HideProcessor<HostOutgoingMessages::LegacyAnalytics>;

}  // namespace host
