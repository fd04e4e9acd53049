#pragma once

#include "game/minigames/merge/analytics/IAnalyticsSender.h"
#include "game/minigames/merge/energy/CurrencyEntity.h"
#include "game/minigames/merge/energy/EnergyEntity.h"
#include "game/minigames/merge/haptics/HapticLogic.h"
#include "game/minigames/merge/inventory/InventoryEntity.h"
#include "game/minigames/merge/network/IUserSync.h"
#include "game/minigames/merge/rules/Board.h"
#include "game/minigames/merge/rules/GameChannels.h"
#include "game/minigames/merge/rules/MergeComboLogic.h"
#include "game/minigames/merge/rules/MergeSound.h"

namespace minigames::merge {

class CreateItemGameActionLogic;
class RemoveItemGameActionLogic;
class SelectItemGameActionLogic;

// What the rules need of all that surrounds them. Functions may be missing.
struct GameServices {
  Ref<const MetaPack> Metas;
  std::function<DateTime()> GetCurrentUtcTime;
  Ref<ReadOnlyProperty<bool>> ApplicationFocus;
  Ref<IUserSync> Sync;
  Ref<IAnalyticsSender> Analytics;
  std::function<void(MergeSound)> PlaySound;
  std::function<void(HapticCue)> PlayHaptic;
  // Quests of the town count merges, orders and coins.
  std::function<void()> QuestPredictItemsCombined, QuestPredictOrdersCompleted;
  std::function<void(int)> QuestPredictCurrencyObtained;
};

// What every action is given.
struct GameParts : GameServices {
  Ref<GameChannels> Channels;
  Ref<merge::Board> Board;
  Ref<EnergyEntity> Energy;
  Ref<CurrencyEntity> Currency;
  Ref<InventoryEntity> Inventory;
  Ref<MergeComboLogic> Combo;

  // What other actions are made of.
  Ref<SelectItemGameActionLogic> Selection;
  Ref<RemoveItemGameActionLogic> Removal;
  Ref<CreateItemGameActionLogic> Creation;
};

// The base of all that the player can do. An action changes the board, tells the backend in one operation, then reports
// and makes itself heard. What can't be done changes and tells nothing.
class GameAction : public BaseDisposable {
 public:
  explicit GameAction(const GameParts& game) : _game(game), _board(*game.Board), _channels(*game.Channels) {}

 protected:
  void Play(MergeSound sound) const { TryInvoke(_game.PlaySound, sound); }
  void Play(HapticCue cue) const { TryInvoke(_game.PlayHaptic, cue); }
  void NoteBoardIsFull() const;

  const GameParts _game;
  // Kept alive by `_game`.
  merge::Board& _board;
  GameChannels& _channels;
};

}  // namespace minigames::merge
