#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/hatch/items/ItemSelector.h"
#include "game/minigames/hatch/levels/LevelDescription.h"
#include "game/minigames/hatch/levels/SequenceScenes.h"
#include "game/minigames/hatch/rules/EndGame.h"

namespace minigames::hatch {

// One try at a level: fills the room, and has everybody in it work together. The time runs at once.
class Round final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelDescription> Level;
    LevelStaticData Data;
    Ref<ReadOnlyProperty<bool>> InPause;
    Ref<Property<float>> TimeLeft;
    // What chance begins with; something else each time without it.
    std::optional<uint32_t> Seed;
  };

  explicit Round(Ctx ctx);

  const Ref<hatch::Slots>& Slots() const { return _slots; }
  const Ref<ItemSelector>& Selector() const { return _selector; }
  // Those that are gone read as empty.
  const std::vector<Ref<Interactive>>& Items() const { return _items; }
  // With whether the level was won.
  Observable<bool> Ended() const { return _endGame->IsWinnedGame(); }

 private:
  void MakeRoom();
  void AddEffects();
  void KeepInRoom();

  Ctx _ctx;
  std::vector<Ref<Interactive>> _items;
  Ref<hatch::Slots> _slots;
  Ref<ItemSelector> _selector;
  Ref<EndGame> _endGame;
};

}  // namespace minigames::hatch
