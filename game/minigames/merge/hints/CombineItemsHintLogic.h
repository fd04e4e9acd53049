#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/rules/Board.h"
#include "game/minigames/merge/rules/GameChannels.h"

namespace minigames::merge {

// Points out a pair that can be merged once nothing has happened for a while, and another kind each time after.
class CombineItemsHintLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<merge::Board> Board;
    Ref<GameChannels> Channels;
    CombineHintConfig Config;
  };

  explicit CombineItemsHintLogic(Ctx ctx);

 private:
  // How long it is one pair's turn.
  double HintItemsChangePeriod() const { return _ctx.Config.HintLoopDurationSec * float(_ctx.Config.HintLoopsCount); }
  void OnItemActionPerformed();
  void ShowNextHintIn(double seconds);
  void TryShowNextHint();
  std::optional<CombineHintData> TryGetNextItemsPair();

  Ctx _ctx;
  Ref<SerialDisposable> _timer = AddTo(this, New<SerialDisposable>());
  // The id of the kind that was pointed out last.
  std::string _lastMetaId;
};

}  // namespace minigames::merge
