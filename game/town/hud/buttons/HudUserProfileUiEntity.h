#pragma once

#include "game/town/hud/buttons/HudButtonUiEntity.h"
#include "game/town/hud/buttons/HudUserProfileUiView.h"
#include "game/town/ui/images/RemoteImageApplyLogic.h"

namespace town {

// The way to the profile. A level that was reached while it was away is celebrated when it is back.
class HudUserProfileUiEntity final : public HudButtonUiEntity {
 public:
  struct Ctx {
    HudButtonUiEntity::Ctx Button;
    Ref<ReadOnlyProperty<int>> UserLevel;
    Ref<ReadOnlyProperty<float>> UserLevelProgress;
    Observable<> UserLevelUp;
    TextureSource GetAvatarTextureAsync;
  };

  explicit HudUserProfileUiEntity(const Ctx& ctx);

  void Enable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  void ShowAvatar() const;
  void CelebrateIfDue();

  TextureSource _getAvatar;
  Ref<HudUserProfileUiView> _view = ViewAs<HudUserProfileUiView>();
  bool _isShown = false;
  bool _isLevelUpDue = false;
};

}  // namespace town
