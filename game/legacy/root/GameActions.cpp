#include "game/legacy/root/GameActions.h"

#include "engine/net/Url.h"
#include "engine/scene/World.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/ResourcesParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/regions/RegionView.h"
#include "game/legacy/root/ReloadMessage.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"

namespace legacy {

namespace {

using Lock = CameraControl::Lock;

// Of the first flight: from high above to the middle of the town, and on to a region that has just opened.
constexpr Vec3 FlightStart{1197, 1420, 1197}, FlightEnd{0, 0, 0};
constexpr float FlightDistance = 400, FlightDuration = 2, OnwardDuration = 1;
// Warns of a version that is about to expire, and goes on to the main screen.
constexpr auto FirstScreen = "app_expires_soon_warning";
// So that the camera has come to rest when a screen comes.
constexpr float ScreenDelay = 0.1f;

Task<> OpenScreen(std::string stateId) {
  co_await Delay(ScreenDelay);
  core::graph::StateMachine::ChangeState(stateId);
}

}  // namespace

void GameActions::CompleteLoadingWithZoom() {
  auto arrive = [this] {
    SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::tovnik_shown);
    ShowMainScreen();
  };
  auto camera = The<FocusControl>().GetCameraControl();
  camera->SetupTween(0);
  camera->AddMoveTween(FlightStart, FlightEnd, FlightDistance, FlightDuration);
  camera->RunTween(false, Lock::LockWhilePlaying, Lock::LockWhilePlaying, [this, arrive] {
    auto regions = The<World>().FindAll<RegionView>();
    auto region = std::ranges::find(regions, std::exchange(RegionToShow, ""), &RegionView::Name);
    if (region == regions.end()) return arrive();
    The<FocusControl>().FocusOnSpot(*region, FlightDistance, OnwardDuration, {}, arrive);
  });
  SendFeedbackToNative();
}

// A letter to the makers brings what the host knows of the device.
void GameActions::SendFeedbackToNative() {
  using namespace host;
  The<NativeBridgeInstance>().SendToNative<FeedbackFieldsResponse>(
      NativeBridgeJsonBuilder::CreateTypeData(GameTypes::FEEDBACK_FIELDS_REQUEST),
      [this](const FeedbackFieldsResponse& answer) { CompleteFeedbackUrl(answer); });
}

void GameActions::CompleteFeedbackUrl(const host::FeedbackFieldsResponse& device) {
  std::vector<std::string> fields;
  for (auto& field : device.List) fields.push_back(EscapeForUrl(field.Key) + "=" + EscapeForUrl(field.Value));
  if (fields.empty()) return;
  std::string& url = TovnikUrlsEntity::Urls()->FeedbackUrl;
  // With each load of the town it is completed anew, and now and then downloaded.
  if (url != _completedFeedbackUrl) _feedbackUrl = url;
  url = _completedFeedbackUrl = fmt::format("{}?{}", _feedbackUrl, fmt::join(fields, "&"));
  Log::Info("Feedback Url = {}", url);
}

void GameActions::CompleteLoadingAfterMiniGame(bool toGames) {
  if (!_storedCameraPosition) return CompleteLoadingWithZoom();
  auto camera = The<FocusControl>().GetCameraControl();
  camera->SetupTween(0);
  camera->AddMoveTween(*_storedCameraPosition, 0, 0);
  camera->RunTween(false, Lock::LockWhilePlaying, Lock::LockWhilePlaying,
                   [toGames] { OpenScreen(toGames ? "mini_games_screen_show" : FirstScreen); });
  The<api::ApiData>().SetDirty<api::ResourcesParser>();
  SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::mini_game_end);
}

void GameActions::ShowMainScreen() { core::graph::StateMachine::ChangeState(FirstScreen); }

void GameActions::Reload() { The<MessageBroker>().Publish(ReloadMessage{}); }

void GameActions::ReleaseScene() {
  if (auto camera = The<FocusControl>().GetCameraControl()) _storedCameraPosition = camera->GetTransform().Position();
  The<FocusControl>().Reset();
  The<minigames::frame::TutorialFlow>().PlayingTutorial = false;
}

}  // namespace legacy
