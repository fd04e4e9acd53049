#pragma once

#include "game/town/dialogues/DialoguesUILogic.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::UiWidgetIds {
inline constexpr auto Dialogue = "Dialogue";
}

namespace town::dialogues {

// The architect's conversations with the player, in a sheet that only its last answer closes.
class DialoguesEntity final : public RoutedSheet {
 public:
  struct Ctx {
    dialogues::Dialogues Dialogues;
    Ref<dialogues::DialoguesConfig> DialoguesConfig;
    Ref<IUiCommon> UiCommon;
    TextureSource GetAvatarTextureAsync;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  explicit DialoguesEntity(Ctx ctx);

  // Ends when the player has given the last answer. The sheet stays, and the caller routes away from it. Until then
  // it comes back whenever the player gets to the HUD.
  Task<> ShowDialogue(std::string id);

 private:
  void OnDispose() override;
  void AddDebugOptions();
  Task<> TryDialogue(std::string id);
  void RouteSheet() const;

  Ref<IUiCommon> _ui;
  Ref<Command<std::string>> _showDialogue = AddTo(this, New<Command<std::string>>());
  Ref<Command<>> _hideUi = AddTo(this, New<Command<>>());
  bool _isAwaited = false;
};

}  // namespace town::dialogues
