#pragma once

#include "engine/math/Path.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3earlier/airplanes/AimingAircraftTarget.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/effects/VFXPiece.h"

namespace minigames::match3earlier {

// Flies each airplane that is launched: once around in the air, and then to its target, which it follows if that falls.
class AirplaneMovementEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<match3::EffectPool> Effects;
    Ref<VFXPiece> Looks;
  };

  explicit AirplaneMovementEntity(Ctx ctx);

 private:
  struct Flight {
    PieceType Cargo = PieceType::None;
    bool IsFromCarpet = false;
    IntVec2 Target{0, 0};
    // Nothing for a cell without one.
    Ref<GamePiece> Prey;
    Vec3 End{0, 0, 0};
    Ref<Path> Way;
    Ref<match3::AirplaneFxView> View;
  };

  void Launch(IntVec2 start, PieceType cargo, bool isFromCarpet);
  static void Climb(const Ref<match3::AirplaneFxView>& view);
  static void Follow(Flight& flight);
  void Arrive(const Flight& flight);

  Ctx _ctx;
  AimingAircraftTarget _aim;
};

}  // namespace minigames::match3earlier
