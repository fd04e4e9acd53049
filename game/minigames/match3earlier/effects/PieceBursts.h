#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Each piece that goes bursts in its colour.
class PieceBursts final : public BaseDisposable {
 public:
  PieceBursts(const DestroyPieces& destroyer, Ref<match3::EffectPool> effects, Ref<match3::DestroyFxView> burst);
};

}  // namespace minigames::match3earlier
