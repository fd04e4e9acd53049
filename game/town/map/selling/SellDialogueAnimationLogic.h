#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/input/InputLock.h"

namespace town::map {

class MapItemUiView;

// Opens and closes the question whether to sell. Input is locked while it moves.
class SellDialogueAnimationLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<MapItemUiView> View;
    Ref<Command<bool>> SetInputLocked;
  };

  explicit SellDialogueAnimationLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  bool IsDialogueVisible() const { return _dialogueVisible; }

  // Ignored while it moves.
  void PlaySwitchDialogue();
  // At once, also in mid-movement.
  void ResetToClose();

 private:
  void OnDispose() override { _animating.reset(); }
  void Arrive(bool isVisible);

  Ctx _ctx;
  bool _dialogueVisible = false;
  std::optional<InputLock> _animating;
};

}  // namespace town::map
