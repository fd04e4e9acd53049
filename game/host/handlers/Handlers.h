#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/host/handlers/NativeMessages.h"
#include "game/host/messaging/IMessageHandler.h"

// What serves the host's requests. Each passes on what it was told, and then answers with nothing.
namespace host {

enum class LogoutReason : uint8_t { Unknown, User, Forced };
BOOST_DESCRIBE_ENUM(LogoutReason, Unknown, User, Forced)

enum class SubscriptionStatus : uint8_t { NO_SUBSCRIPTION, SUBSCRIPTION_GLINTRA, UNKNOWN };
BOOST_DESCRIBE_ENUM(SubscriptionStatus, NO_SUBSCRIPTION, SUBSCRIPTION_GLINTRA, UNKNOWN)

// Executes a command with the same values for every request.
template <const std::string_view& Name, auto... Values>
class CommandHandler final : public MessageHandler<Name> {
 public:
  explicit CommandHandler(Ref<Command<decltype(Values)...>> command) : _command(std::move(command)) {}

  void HandleMessage(const NativeMessage& request, const IMessageHandler::OnComplete& onComplete) override {
    _command->Execute(Values...);
    this->Answer(request, onComplete);
  }

 private:
  Ref<Command<decltype(Values)...>> _command;
};

using ForceLogoutHandler = CommandHandler<NativeMessages::ForceLogout, LogoutReason::Forced>;
using OverlayShownHandler = CommandHandler<NativeMessages::OverlayShown>;
using OverlayHiddenHandler = CommandHandler<NativeMessages::OverlayHidden>;
using CloseWebScreenHandler = CommandHandler<NativeMessages::CloseWebScreen>;

// What can't be read counts as `UNKNOWN`.
class SubscriptionStatusHandler final : public MessageHandler<NativeMessages::SubscriptionStatus> {
 public:
  explicit SubscriptionStatusHandler(Ref<Command<SubscriptionStatus>> subscriptionStatus)
      : _subscriptionStatus(std::move(subscriptionStatus)) {}

  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;

 private:
  Ref<Command<SubscriptionStatus>> _subscriptionStatus;
};

// What can't be read counts as switched off.
class StepsStatusHandler final : public MessageHandler<NativeMessages::StepsStatus> {
 public:
  explicit StepsStatusHandler(Ref<Property<bool>> isStepsEnabled) : _isStepsEnabled(std::move(isStepsEnabled)) {}

  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;

 private:
  Ref<Property<bool>> _isStepsEnabled;
};

// Passes on the link as the text that it is.
class GameDeepLinkHandler final : public MessageHandler<NativeMessages::GameDeepLink> {
 public:
  explicit GameDeepLinkHandler(Ref<Command<std::string>> setRawDeeplink) : _setRawDeeplink(std::move(setRawDeeplink)) {}

  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;

 private:
  Ref<Command<std::string>> _setRawDeeplink;
};

}  // namespace host
