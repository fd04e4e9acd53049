#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"

namespace minigames::runner {

class MovementBox;

// The tower on the robot's back. Each box stands below the one under it in the scene, so whatever moves or tilts a box
// carries all above it. The tower grows ever slower, as its boxes get smaller the more there are: the road behind it
// must stay in sight.
class BoxPicker final : public Component {
 public:
  // So many boxes are enough for the guests.
  static constexpr int BoxesCountToWin = 21;

  void OnUpdate() override;
  void OnDestroy() override { _list.clear(); }

  // On top.
  void Add(const Ref<MovementBox>& box);
  // With all above it, if it is in here.
  void Remove(const MovementBox& box);

  // From the bottom up.
  const std::vector<Ref<MovementBox>>& List() const { return _list; }
  Ref<MovementBox> GetLastBox() const { return _list.empty() ? nullptr : _list.back(); }
  Ref<ReadOnlyProperty<int>> CollectedBoxes() const { return _collectedBoxes; }
  bool CollectedEnough() const { return int(_list.size()) >= BoxesCountToWin; }

  // After each change of the list.
  Observable<> Updated() const { return _updated; }
  // How many have fallen at once.
  Observable<int> Lost() const { return _lost; }

 private:
  void Announce();

  std::vector<Ref<MovementBox>> _list;
  Subject<> _updated{this};
  Subject<int> _lost{this};
  Ref<Property<int>> _collectedBoxes = New<Property<int>>();
};

}  // namespace minigames::runner
