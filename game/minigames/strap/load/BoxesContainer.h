#pragma once

#include "engine/streams/Subject.h"
#include "game/minigames/strap/load/Box.h"

namespace minigames::strap {

// What the van carries. A thing is lost once all of it has left the room for the load.
class BoxesContainer final : public Component {
 public:
  // The middle of that room and its size, seen from the van.
  Vec3 BedCenter{0, 0, 0}, BedSize{0, 0, 0};
  // The mass of everything together, however much there is.
  float MaxScale = 3;

  void Fields(engine::Fields& f) override;
  void OnFixedUpdate() override;

  void Add(const Ref<Box>& box);
  // Lets all go.
  void Unfreeze();
  // Everything has a hold again.
  void ApplyFriction();

  // Those that are still there, and which share of all that is.
  const std::vector<Ref<Box>>& Boxes() const { return _boxes; }
  float Ratio() const { return _initialAmount ? float(_boxes.size()) / float(_initialAmount) : 0; }
  Observable<Ref<Box>> Lost() const { return _lost; }

 private:
  std::vector<Ref<Box>> _boxes;
  size_t _initialAmount = 0;
  bool _isLoose = false;
  Subject<Ref<Box>> _lost{this};
};

}  // namespace minigames::strap
