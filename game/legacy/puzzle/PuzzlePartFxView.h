#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// The piece, as its bearer holds it up. It vanishes by itself.
class PuzzlePartFxView final : public Component {
 public:
  static constexpr std::string_view Template = "legacy/puzzle/PieceFx";

  void Fields(engine::Fields& f) override;
  void OnStart() override;

  // In seconds.
  float AnimTime = 2.18f;
};

}  // namespace legacy
