#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace minigames::flick {

// The inside of the bag. Its trigger collects groceries, each of which is heard a note higher than the last.
class CollectBox final : public Component {
 public:
  void OnEnable() override;

  Observable<> Happened() const { return _happened; }

 private:
  int _count = 0;
  Subject<> _happened{this};
};

}  // namespace minigames::flick
