#include "game/legacy/seasons/screens/SeasonalPopupUI.h"

#include "engine/scene/Register.h"
#include "game/analytics/legacy/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(BaseSeasonalPopupUI)
COMPONENT(SeasonalMiniGamePopupUI)

void BaseSeasonalPopupUI::Load(Callback onComplete) {
  SendOpenScreenAnalytics();
  TryInvoke(onComplete);
}

void BaseSeasonalPopupUI::OnCloseCallbackDefault() {
  core::graph::StateMachine::ChangeState("main_screen_show");
  The<core::legacy::TimeScaler>().Play();
}

void SeasonalMiniGamePopupUI::Fields(engine::Fields& f) {
  BaseSeasonalPopupUI::Fields(f);
  f("PlayButton", _playButton);
}

void SeasonalMiniGamePopupUI::OnEnable() {
  BaseSeasonalPopupUI::OnEnable();
  if (_playButton) AddUntilDisabled(_playButton->Clicked().Subscribe([this] { StartGame(); }));
}

void SeasonalMiniGamePopupUI::Setup(const std::string& seasonalBusinessId) {
  if (!_ctx.Seasons) return;
  auto& seasons = _ctx.Seasons->Items();
  auto season = std::ranges::find(seasons, seasonalBusinessId, &SeasonalEventCtx::SeasonalBusinessId);
  if (season != seasons.end()) _season = *season;
}

void SeasonalMiniGamePopupUI::Load(Callback onComplete) { BaseSeasonalPopupUI::Load(std::move(onComplete)); }

void SeasonalMiniGamePopupUI::StartGame() {
  if (_ctx.MiniGamesActions) _ctx.MiniGamesActions->RunGame->Execute(SeasonalBusinessId());
}

void SeasonalMiniGamePopupUI::SendOpenScreenAnalytics() {
  SendSeasonalEvent(The<analytics::AnalyticsApi>(), "seasonal_landing_open", SeasonalBusinessId(), GameBusinessId());
}

}  // namespace legacy
