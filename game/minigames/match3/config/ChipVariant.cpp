/*
 * Ties the fields of a chip kind to their names in the data. Its id isn't among them: it is the
 * name of the object that owns `Source`, so renaming that object changes the id that lookups
 * compare with.
 */
#include "game/minigames/match3/config/ChipVariant.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

RECORD(ChipVariant)

void ChipVariant::Fields(engine::Fields& f) {
  f("Source", Source);
  f("DestroyFx", DestroyFx);
  f("Probability", Probability);
  f("IsPickable", IsPickable);
  f("IsActivatable", IsActivatable);
  f("IsCombinable", IsCombinable);
  f("DestroyChipEventType", DestroyChipEventType);
}

std::string_view ChipVariant::TypeId() const { return Source ? std::string_view(Source->Owner().Name()) : "UNKNOWN"; }

}  // namespace match3
