#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Subject.h"

namespace minigames::runner {

class HeroTag;
class MovementBox;

// A long table for the guests. The tower flies to its near end and slides along, leaving some boxes on each plate,
// where they grow again if they were small in a high tower. From the table's object, plates lie along z.
class MoveBoxesTable final : public Component {
 public:
  int Plates = 10;
  float PlateGap = 0.66f;
  float PlateHeight = 0.64f;
  int BoxesPerPlate = 4;
  // How many seconds the tower flies, and how fast it slides.
  float Speed = 1.25f;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void PrepareMove(const HeroTag& hero);
  Vec3 PlaceOfPlate(int plate) const;

  // The number of a plate that has got its boxes.
  Observable<int> MultiplierObtained() const { return _multiplierObtained; }
  Observable<> Finished() const { return _finished; }

 private:
  Vec3 EndPosition() const;
  void PutDown();
  void Grow(MovementBox& lowest) const;

  // From the bottom of the tower up.
  std::vector<Ref<MovementBox>> _boxes;
  // The lowest of those that still move, and the plate to which they do.
  size_t _box = 0;
  int _plate = 0;
  bool _canMove = false;
  Subject<int> _multiplierObtained{this};
  Subject<> _finished{this};
};

}  // namespace minigames::runner
