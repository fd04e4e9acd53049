#pragma once

#include "engine/data/Fields.h"
#include "game/minigames/match3/config/TaskType.h"

namespace match3 {

class ChipView;
class DestroyFxView;

// A kind of chip.
class ChipVariant final : public Object {
 public:
  void Fields(engine::Fields& f);

  // The name of its template.
  std::string_view TypeId() const;

  Ref<ChipView> Source;
  Ref<DestroyFxView> DestroyFx;
  // How many of it a bag of new chips holds, in a level that doesn't say.
  int Probability = 0;
  bool IsPickable = false;
  // A bonus: a hit sets it off instead of destroying it.
  bool IsActivatable = false;
  bool IsCombinable = true;
  TaskType DestroyChipEventType = TaskType::None;
};

}  // namespace match3
