/*
 * Sends the player from the card into a level or back to the games, and reports each of these
 * steps to the analytics. The handlers are subscribed once, in the constructor, but read the
 * config at the moment of the click. So one dialogue can serve many levels, as long as
 * SetupPlayDialogue runs before the card is shown.
 */
#include "game/town/minigames/dialogues/PlayMiniGameDialogueEntity.h"

#include "game/analytics/typed/TallyxAnalytics.h"

namespace town::minigames {

// The base takes its two fields before the context is moved into _ctx, because bases are
// initialised first.
PlayMiniGameDialogueEntity::PlayMiniGameDialogueEntity(Ctx ctx)
    : MiniGameDialogue(ctx.ViewTemplate, ctx.WidgetMountPoint), _ctx(std::move(ctx)) {
  OnClick(_view->PlayButton, [this] {
    _ctx.StartMiniGame->Execute(_config.MiniGameBusinessId);
    _ctx.Tallyx->MiniGamesPreGameScreenStartButtonClicked(_config.MiniGameBusinessId, _config.EnergyCost);
  });
  OnClick(_view->BackButton, [this] {
    TryInvoke(_ctx.BackToGames);
    _ctx.Tallyx->MiniGamesPreGameScreenExitButtonClicked(_config.MiniGameBusinessId);
  });
}

void PlayMiniGameDialogueEntity::SetupPlayDialogue(PlayDialogConfig config) {
  _config = std::move(config);
  _view->SetPlayEnergyCost(_config.EnergyCost);
  _view->SetHardMarkerVisible(_config.IsHardLevel, _config.AdditionalCoinsReward);
}

void PlayMiniGameDialogueEntity::PlayShow(Callback onComplete) {
  // The base starts the animation; without this call the override would give just the sound,
  // haptic and report.
  MiniGameDialogue::PlayShow(std::move(onComplete));
  _ctx.PlaySound->Execute(SoundType::ScreenShow);
  TryInvoke(_ctx.PlayHaptic, host::NativeHapticType::SOFT);
  _ctx.Tallyx->MiniGamesPreGameScreenShowed(_config.MiniGameBusinessId, _config.EnergyCost);
}

void PlayMiniGameDialogueEntity::PlayHide(Callback onComplete) {
  MiniGameDialogue::PlayHide(std::move(onComplete));
  _ctx.PlaySound->Execute(SoundType::ScreenHide);
  _ctx.Tallyx->MiniGamesPreGameScreenClosed(_config.MiniGameBusinessId, _config.EnergyCost);
}

}  // namespace town::minigames
