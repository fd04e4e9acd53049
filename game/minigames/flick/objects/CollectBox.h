#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace minigames::flick {

// The inside of the bag. Its trigger collects groceries.
class CollectBox final : public Component {
 public:
  void OnEnable() override;

  Observable<> Happened() const { return _happened; }

 private:
  Subject<> _happened{this};
};

}  // namespace minigames::flick
