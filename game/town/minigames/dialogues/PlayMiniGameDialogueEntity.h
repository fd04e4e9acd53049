/*
 * Offers a level at its price, and starts it or goes back at a click. The card is made once and
 * filled anew for each level by SetupPlayDialogue, whose config the buttons and the analytics
 * share. PlayShow reports that config's id and price, so the setup has to come first.
 */
#pragma once

#include "engine/streams/Command.h"
#include "game/host/requests/Payloads.h"
#include "game/town/minigames/dialogues/MiniGameDialogue.h"
#include "game/town/sounds/SoundType.h"

namespace analytics {
class TallyxAnalytics;
}

namespace town::minigames {

struct PlayDialogConfig {
  std::string MiniGameBusinessId;
  int EnergyCost = 0;
  bool IsHardLevel = false;
  // Reaches the card only if IsHardLevel is true.
  int AdditionalCoinsReward = 0;
};

// Asks before energy is spent on a level, and tells what a hard one pays on top.
class PlayMiniGameDialogueEntity final : public MiniGameDialogue<PlayMiniGameDialogueView> {
 public:
  struct Ctx {
    Ref<PlayMiniGameDialogueView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    Ref<Command<std::string>> StartMiniGame;
    std::function<void()> BackToGames;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    Ref<analytics::TallyxAnalytics> Tallyx;
  };

  explicit PlayMiniGameDialogueEntity(Ctx ctx);

  void SetupPlayDialogue(PlayDialogConfig config);

  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  Ctx _ctx;
  PlayDialogConfig _config;
};

}  // namespace town::minigames
