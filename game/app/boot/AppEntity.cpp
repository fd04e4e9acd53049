/*
 * Brings up the host client and analytics, waits until the host answers, and from then on runs one
 * state at a time. The states don't call each other: `_setAuthorized` leads from the anonymous
 * state to the authorized one, `_setAnonymous` leads back, and both end in `SetState`. The
 * properties and commands that are handed to the states belong to the root, so what they hold
 * outlasts a change of state. The authorized state can also be replaced by a fresh one, with the
 * same profile or with a renewed user.
 */
#include "game/app/boot/AppEntity.h"

#include "engine/host/Application.h"
#include "game/analytics/loading/LoadingStepAnalytics.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/named/LegacyAnalyticsEntity.h"
#include "game/analytics/typed/TallyxAnalyticsEntity.h"
#include "game/app/AppConfig.h"
#include "game/app/boot/AnonymousAppEntity.h"
#include "game/app/boot/AuthorizedAppEntity.h"
#include "game/app/deeplinks/DeepLinkEntity.h"
#include "game/content/TemplateContent.h"
#include "game/core/localization/Localization.h"
#include "game/host/NativeConfig.h"
#include "game/host/requests/Requests.h"
#include "game/host/transport/HostMessageListenerView.h"
#include "game/host/transport/MessageProcessors.h"
#include "game/host/transport/MessengerEntity.h"

namespace app {

namespace {

constexpr int TargetFrameRate = 60;
constexpr float HostRequestTimeout = 10;

// False when no answer came in time.
Task<bool> TellReady(Ref<host::INativeClient> client) {
  try {
    co_await host::ReadyForMessagingRequest(client->Output()).Send();
    co_return true;
  } catch (const OperationCancelled&) {
    // Only a cancelled request counts as unanswered; any other exception leaves through the
    // `co_await` in `LoadAppAsync` and ends the loop.
    co_return false;
  }
}

}  // namespace

AppEntity::AppEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  The<Application>().SetTargetFrameRate(TargetFrameRate);
  // The client comes first, as both analytics entities take it, and the subscriptions come before
  // `LoadAppAsync`, which starts the first state that is given the commands.
  InitNativeClient();
  InitLegacyAnalytics();
  InitTallyxAnalytics();
  AddTo(this, _setAuthorized->Subscribe([this](const host::Profile& profile) { StartAuthorizedState(profile); }));
  AddTo(this, _setAnonymous->Subscribe([this](host::LogoutReason reason) {
    Log::Info("<color=red>Logout reason: {}</color>", NameOf(reason));
    StartAnonymousState();
  }));
  LoadAppAsync();
}

Task<> AppEntity::LoadAppAsync() {
  // Both handlers are registered before the host is told that the game is ready, so a status it
  // sends straight after that finds them.
  InitSubscriptionStatus();
  InitStepsStatus();
  // A host that is still busy with its own start answers late, and is then asked again.
  for (bool isHeard = false; !isHeard;) {
    isHeard = co_await TellReady(_nativeClient);
    if (IsDisposed()) co_return;
  }

  analytics::SendBasicAnalyticsEvent(*_analytics, analytics::AnalyticsEvents::runtime_loaded);
  // Stays false until the host has answered, though `LegacyAnalyticsEntity` has been given the
  // property since the constructor.
  _heartbeat->Set(true);
  InitLocalization();
  InitDeepLinks();
  StartAnonymousState();
}

void AppEntity::InitNativeClient() {
  auto config = _ctx.AppConfig->NativeConfig;
  auto listener = AddTo(this, content::AsTemplateContent(config->ListenerTemplate));
  auto logger = New<host::MessageLogger>();
  logger->AddProcessor(New<host::PersonalDataProcessor>());
  logger->AddProcessor(New<host::HideProgressProcessor>());
  auto messenger = New<host::MessengerEntity>({
      .ListenerViewContent = listener,
      .Logger = logger,
      .AndroidSenderConfig = config->AndroidSenderConfig,
      .DefaultRequestTimeout = HostRequestTimeout,
  });
  _nativeClient = AddTo(this, messenger)->Client();
  _nativeClient->Handler()->AddHandler(New<host::ForceLogoutHandler>(_setAnonymous));
}

void AppEntity::InitLegacyAnalytics() {
  auto legacy = New<analytics::LegacyAnalyticsEntity>(
      {.Config = _ctx.AppConfig->LegacyAnalyticsConfig, .NativeClient = _nativeClient, .Heartbeat = _heartbeat});
  _analytics = AddTo(this, legacy)->Report();
}

void AppEntity::InitTallyxAnalytics() {
  _tallyxAnalytics = AddTo(this, New<analytics::TallyxAnalyticsEntity>({.NativeClient = _nativeClient}));
}

void AppEntity::InitSubscriptionStatus() {
  AddTo(this, _subscriptionStatusChanged->Subscribe([](host::SubscriptionStatus status) {
    Log::Info("<Subscriptin status changed: {}", NameOf(status));
  }));
  _nativeClient->Handler()->AddHandler(New<host::SubscriptionStatusHandler>(_subscriptionStatusChanged));
}

void AppEntity::InitStepsStatus() {
  Log::Info("Steps enabled status init");
  AddTo(this, _isStepsEnabled->Subscribe([](bool isEnabled) {
    Log::Info("<Steps enabled status changed: {}", isEnabled ? "True" : "False");
  }));
  _nativeClient->Handler()->AddHandler(New<host::StepsStatusHandler>(_isStepsEnabled));
}

void AppEntity::InitLocalization() {
  // Lives to the end of the method, so the step spans the call below.
  analytics::LoadingStepAnalytics step("init_localization", _analytics);
  Localization::Init();
}

void AppEntity::InitDeepLinks() {
  analytics::LoadingStepAnalytics step("init_deeplinks", _analytics);
  AddTo(this, _setRawDeeplink->Subscribe(
                  [](const std::string& link) { Log::Info("<color=#93c47d>Raw deepLink: {}</color>", link); }));
  // A link can come before anybody is signed in. `_deepLinks` belongs to the root and is passed to
  // each authorized state, so the link is still there after the login.
  _nativeClient->Handler()->AddHandler(New<host::GameDeepLinkHandler>(_setRawDeeplink));
  AddTo(this, New<DeepLinkEntity>({
                  .GetDeeplink = _setRawDeeplink,
                  .DeepLinks = _deepLinks,
                  .DeepLinkConfig = _ctx.AppConfig->DeepLinkConfig,
              }));
}

void AppEntity::StartAnonymousState() {
  SetState(New<AnonymousAppEntity>({
      .AppConfig = _ctx.AppConfig,
      .NativeClient = _nativeClient,
      .SetAuthorized = _setAuthorized,
      .Analytics = _analytics,
      .CanSendProgressNativeRequest = _canSendProgressNativeRequest,
  }));
}

void AppEntity::StartAuthorizedState(host::Profile profile, bool isUserRenewed, Ref<ISceneContext> firstScene) {
  // Kept for a renewal, which brings only a user and needs the rest of the profile. A later
  // renewal builds on the profile stored here, with the user of the one before.
  _lastProfile = profile;
  SetState(New<AuthorizedAppEntity>({
      .AppConfig = _ctx.AppConfig,
      .Profile = profile,
      .IsUserRenewed = isUserRenewed,
      .FirstScene = std::move(firstScene),
      .NativeClient = _nativeClient,
      .Analytics = _analytics,
      .TallyxAnalytics = _tallyxAnalytics,
      .SetAnonymous = _setAnonymous,
      .DeepLinks = _deepLinks,
      .End = [this, profile](auto firstScene) { StartAuthorizedState(profile, false, std::move(firstScene)); },
      .SubscriptionStatusChanged = _subscriptionStatusChanged,
      .UserUpdateRestart = [this](host::ProfileUser user) { StartAuthorizedState(std::move(user)); },
      .CanSendProgressNativeRequest = _canSendProgressNativeRequest,
      .IsStepsEnabled = _isStepsEnabled,
  }));
}

void AppEntity::StartAuthorizedState(host::ProfileUser user) {
  if (!_lastProfile) {
    Log::Error("we has no any profile data, start anonymous state");
    return StartAnonymousState();
  }
  // If the last profile has the token "old" and the new user the token "new", the new state gets
  // the old API host and version with "new". No scene is passed, so it begins in the town.
  host::Profile profile = *_lastProfile;
  profile.User = std::move(user);
  StartAuthorizedState(std::move(profile), true);
}

}  // namespace app
