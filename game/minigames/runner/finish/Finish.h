#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace engine {
class CameraShot;
class ParticleRenderer;
}  // namespace engine

namespace minigames::runner {

class HeroTag;
class MoveBoxesTable;

// The line at the end of a level. With too few boxes the level is lost there; with enough of them they are brought to
// the table first.
class Finish final : public Component {
 public:
  Ref<MoveBoxesTable> Table;
  // Follows the top of the tower to the table.
  Ref<CameraShot> FinalShot;
  Ref<ParticleRenderer> Confetti;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

  // The boxes are on their way to the table, and nothing can go wrong any more.
  bool IsWon() const { return _isWon; }
  // Whether the player has won.
  Observable<bool> TotallyFinished() const { return _totallyFinished; }

 private:
  void Cross(const HeroTag& hero);

  bool _isWon = false;
  Subject<bool> _totallyFinished{this};
};

}  // namespace minigames::runner
