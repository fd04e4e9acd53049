/*
 * Turns what happens in the game into sound. The music fades in on construction and out in
 * PrepareToQuit, which ends with that fade. Merges go to their own view with the length of the
 * combo; other events are looked up by name and played by path, at once or after a delay.
 */
#include "game/minigames/merge/sounds/SoundsEntity.h"

#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/sounds/MergeSoundView.h"
#include "game/minigames/merge/sounds/MusicView.h"

namespace minigames::merge {

namespace {

// Nothing for what has no event of its own.
std::string_view EventOf(MergeSound sound) {
  switch (sound) {
    case MergeSound::OrderCompleted: return "OrderCompleted";
    case MergeSound::GeneratorUse: return "GeneratorUse";
    case MergeSound::BoxUse: return "BoxUse";
    case MergeSound::OrderCreated: return "NewOrder";
    case MergeSound::NoFreeGridCell: return "NoFreeGridCell";
    case MergeSound::TakeFromInventory: return "InventoryTake";
    case MergeSound::EnergyObtain: return "EnergyObtain";
    // ItemSelected, for example, ends here, and Play drops it.
    default: return "";
  }
}

}  // namespace

SoundsEntity::SoundsEntity(Ctx ctx) : _ctx(std::move(ctx)) { _ctx.MusicView->SetFadeStatus(true); }

void SoundsEntity::Play(MergeSound sound) {
  if (sound == MergeSound::ItemsMerged) return _ctx.MergeSoundView->PlayStage(TryInvoke(_ctx.GetMergeComboStatus));
  auto name = EventOf(sound);
  if (name.empty()) return;
  // The closure owns the finished path, as it may run after Play has returned.
  auto play = [path = fmt::format("event:/MiniGames/Merge2/{}", name)] { The<Sounds>().Play(path); };
  // Energy is heard when the first of it arrives.
  double delay = sound == MergeSound::EnergyObtain ? 0.3 : 0;
  if (delay == 0) return play();
  AddTo(this, Timer(delay).Subscribe(play));
}

Task<> SoundsEntity::PrepareToQuit() { co_await _ctx.MusicView->SetFadeStatus(false); }

}  // namespace minigames::merge
