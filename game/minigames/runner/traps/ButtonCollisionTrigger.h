#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Subject.h"

namespace minigames::runner {

enum class GrillButtonType : uint8_t { Blue, Pink, Green };
BOOST_DESCRIBE_ENUM(GrillButtonType, Blue, Pink, Green)

// A button on the road, which goes down below the robot.
class ButtonCollisionTrigger final : public Component {
 public:
  GrillButtonType ButtonType = GrillButtonType::Blue;
  // What goes down.
  Ref<Transform> Button;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

  Observable<> Happened() const { return _happened; }

 private:
  Subject<> _happened{this};
};

}  // namespace minigames::runner
