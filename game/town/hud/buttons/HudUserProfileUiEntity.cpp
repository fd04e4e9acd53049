/*
 * Fills the profile button with avatar, level and progress, and holds a level-up celebration back
 * until the button has arrived. Two flags meet in CelebrateIfDue: the level-up sets one, the end
 * of the slide-in the other, and whichever comes last starts the animation.
 */
#include "game/town/hud/buttons/HudUserProfileUiEntity.h"

#include "game/core/invoke/TryInvoke.h"

namespace town {

HudUserProfileUiEntity::HudUserProfileUiEntity(const Ctx& ctx)
    : HudButtonUiEntity(ctx.Button), _getAvatar(ctx.GetAvatarTextureAsync) {
  ShowAvatar();
  AddTo(this, ctx.UserLevel->Subscribe([this](int level) { _view->SetLevel(level); }));
  // The present progress is set outright; changes after it are animated.
  _view->SetProgress(ctx.UserLevelProgress->Value());
  AddTo(this, ctx.UserLevelProgress->Changes().Subscribe([this](float progress) { _view->PlayProgress(progress); }));
  AddTo(this, ctx.UserLevelUp.Subscribe([this] {
    _isLevelUpDue = true;
    CelebrateIfDue();
  }));
}

void HudUserProfileUiEntity::Enable() {
  HudButtonUiEntity::Enable();
  // It may have failed before.
  ShowAvatar();
}

void HudUserProfileUiEntity::PlayShow(Callback onComplete) {
  HudButtonUiEntity::PlayShow(OnBehalfOf(this, [this, onComplete] {
    _isShown = true;
    CelebrateIfDue();
    TryInvoke(onComplete);
  }));
}

void HudUserProfileUiEntity::PlayHide(Callback onComplete) {
  // Cleared as the slide-out begins, so a level-up during it waits for the next show.
  _isShown = false;
  HudButtonUiEntity::PlayHide(std::move(onComplete));
}

void HudUserProfileUiEntity::ShowAvatar() const {
  RemoteImageApplyLogic(_getAvatar).LoadTextureAsync(_view->AvatarImage);
}

void HudUserProfileUiEntity::CelebrateIfDue() {
  // The exchange runs only when the button is shown, so a level-up while it is hidden stays due.
  // Several of them give one celebration.
  if (_isShown && std::exchange(_isLevelUpDue, false)) _view->IconRewardAnimation->PlayRewardAnimation();
}

}  // namespace town
