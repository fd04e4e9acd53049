/*
 * Fills the loaded sample scene in one pass from the constructor: quality settings, scenery,
 * counters, the profile sheet and the music. The scene with its SampleHudView has to be loaded
 * first, because the HUD is looked up in the world before anything else and the counters and
 * profile are put on it. What is created or subscribed here is tied to this entity through AddTo.
 */
#include "game/town/sample/SampleTownEntity.h"

#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "game/config/quality/PerformanceQualityEntity.h"
#include "game/content/TemplateContent.h"
#include "game/data/player/MainScreen.h"
#include "game/town/sample/SampleTownConfig.h"
#include "game/town/sample/SampleViews.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace town::sample {

SampleTownEntity::SampleTownEntity(Ctx ctx) : _ctx(std::move(ctx)), _hud(The<World>().Find<SampleHudView>()) {
  AddTo(this,
        New<config::PerformanceQualityEntity>({.Config = _ctx.Config->PerformanceConfig, .Analytics = _ctx.Analytics}));
  for (auto& scenery : _ctx.Scenery) AddTo(this, content::AsTemplateContent(scenery))->Get();
  ShowCounters();
  InitProfile();
  PlayMusic();
}

// The amounts are written once, from the state that was loaded; nothing here follows later
// changes.
void SampleTownEntity::ShowCounters() {
  const data::MainScreen& player = *_ctx.MainScreenData;
  _hud->Coins->SetText(std::to_string(player.Resources.CoinsAmount));
  _hud->Energy->SetText(std::to_string(player.ActionPoints.CurrentAmount));
  _hud->Fish->SetText(std::to_string(player.Resources.FishAmount));
}

void SampleTownEntity::InitProfile() {
  auto view = AddTo(this, content::AsTemplateContent(_ctx.Config->ProfileTemplate, &_hud->GetTransform()))->Get();
  view->Name->SetText(_ctx.PlayerName);
  auto sheet = AddTo(this, New<ui::quor::PopupEntity>(view->Sheet));
  AddTo(this, _hud->Player->Clicked().Subscribe([sheet] { sheet->PlayShow(); }));
  AddTo(this, view->LogOut->Clicked().Subscribe([this] { _ctx.UserLogout->Execute(); }));
}

void SampleTownEntity::PlayMusic() {
  // Muting comes before the loops start, so that a player who has turned sound off does not hear
  // their beginning.
  The<Sounds>().SetMuted(!_ctx.IsSoundEnabled);
  for (auto& loop : _ctx.Config->Music) The<Sounds>().Play(loop);
}

}  // namespace town::sample
