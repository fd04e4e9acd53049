/*
 * Declares message handlers in three kinds: stubs that differ only in the name they listen to,
 * handlers that answer within the call, and slow ones that answer from a coroutine. A slow handler
 * is entered through HandleMessage of SlowHandler, which starts the private Handle of the derived
 * class. Handlers that need a profile or a messenger are given it in their constructor and keep a
 * reference to it.
 */
#pragma once

#include "game/host/INativeClient.h"
#include "game/host/emulation/ProfileConfig.h"
#include "game/host/requests/HostOutgoingMessages.h"

// These answer the game's requests as a host would. They belong on the `FakeClient` of a `FakeMessengerEntity`.
namespace host::emulation {

// The name is a template argument taken by reference, so each message gets a type of its own
// without a class being written for it. It must therefore refer to an object of static storage,
// not to a local or a temporary.
template <const std::string_view& Name>
class NullMessageHandler final : public StubMessageHandler {
 public:
  std::string_view MessageName() const override { return Name; }
};

// clang-format off
using TallyxAnalyticsHandler   = NullMessageHandler<HostOutgoingMessages::TallyxAnalytics>;
using HapticsHandler           = NullMessageHandler<HostOutgoingMessages::Haptic>;
using HidePlaqueHandler        = NullMessageHandler<HostOutgoingMessages::HidePlaque>;
using LegacyAnalyticsHandler   = NullMessageHandler<HostOutgoingMessages::LegacyAnalytics>;
using ReadyForMessagingHandler = NullMessageHandler<HostOutgoingMessages::ReadyForMessaging>;
using ReadyForShowHandler      = NullMessageHandler<HostOutgoingMessages::ReadyForShow>;
using RefreshPlaqueHandler     = NullMessageHandler<HostOutgoingMessages::RefreshPlaque>;
using ShowErrorHandler         = NullMessageHandler<HostOutgoingMessages::ShowError>;
using ShowPlaqueHandler        = NullMessageHandler<HostOutgoingMessages::ShowPlaque>;
// clang-format on

// The base of those who take their time.
template <const std::string_view& Name>
class SlowHandler : public MessageHandler<Name> {
 public:
  // Final, so that derived classes can change only Handle and all start in the same way.
  void HandleMessage(const NativeMessage& request, const IMessageHandler::OnComplete& onComplete) final {
    // The returned task is dropped, so nobody waits for it here. The game learns of the end
    // through onComplete alone.
    Handle(request, onComplete);
  }

 private:
  // Takes both by value, unlike HandleMessage. The coroutine goes on after the caller has
  // returned, when references to the caller's objects might no longer hold.
  virtual Task<> Handle(NativeMessage request, IMessageHandler::OnComplete onComplete) = 0;
};

class ConfigurationHandler final : public MessageHandler<HostOutgoingMessages::Configuration> {
 public:
  explicit ConfigurationHandler(Ref<ProfileConfig> config) : _config(std::move(config)) {}

  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;

 private:
  Ref<ProfileConfig> _config;
};

class UserUpdateHandler final : public SlowHandler<HostOutgoingMessages::UserUpdate> {
 public:
  // The config is asked at each request, not here, so a profile that changes later is seen.
  explicit UserUpdateHandler(Ref<ProfileConfig> config) : _config(std::move(config)) {}

 private:
  Task<> Handle(NativeMessage request, OnComplete onComplete) override;

  Ref<ProfileConfig> _config;
};

class UserLogoutHandler final : public SlowHandler<HostOutgoingMessages::UserLogout> {
  Task<> Handle(NativeMessage request, OnComplete onComplete) override;
};

class AppLoadingProgressHandler final : public MessageHandler<HostOutgoingMessages::AppLoadingProgress> {
 public:
  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;
};

class OpenWebScreenHandler final : public MessageHandler<HostOutgoingMessages::OpenWebScreen> {
 public:
  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;
};

// Pretends to lay a page over the game for so many seconds.
class OpenDeepLinkHandler final : public SlowHandler<HostOutgoingMessages::OpenDeepLink> {
 public:
  // The output must be the one that leads to the game, such as that of the fake client, since the
  // overlay messages go out through it.
  OpenDeepLinkHandler(Ref<OutputMessenger> output, float overlayDuration)
      : _output(std::move(output)), _overlayDuration(overlayDuration) {}

 private:
  Task<> Handle(NativeMessage request, OnComplete onComplete) override;

  Ref<OutputMessenger> _output;
  float _overlayDuration;
};

}  // namespace host::emulation
