#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/rules/MergeSound.h"

namespace minigames::merge {

class MergeSoundView;
class MusicView;

// Makes the game heard, and plays its music for as long as it lasts.
class SoundsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<merge::MusicView> MusicView;
    Ref<merge::MergeSoundView> MergeSoundView;
    // How many merges have followed from each other.
    std::function<int()> GetMergeComboStatus;
  };

  explicit SoundsEntity(Ctx ctx);

  // Much of what happens is silent.
  void Play(MergeSound sound);

  // Ends when the music is silent.
  Task<> PrepareToQuit();

 private:
  Ctx _ctx;
};

}  // namespace minigames::merge
