#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// One walks through a gate to `Cross` when it is open, and is at once beyond one to `Teleport`.
enum class GateType : uint8_t { Cross, Teleport };
BOOST_DESCRIBE_ENUM(GateType, Cross, Teleport)

// Makes a gate of the `NavLink` on its object.
class GateView final : public Component {
 public:
  bool Opened = false;
  GateType Type = GateType::Cross;

  void Fields(engine::Fields& f) override;
};

}  // namespace legacy
