/*
 * Registers the record and ties each key of its data to a member, so a key renamed here must
 * change in the data too.
 */
#include "game/legacy/maps/UiContentMap.h"

#include "engine/scene/Register.h"

namespace legacy {

RECORD(UiContentMap)

void UiContentMap::Fields(engine::Fields& f) {
  f("UiCanvas", UiCanvas);
  f("SnapshotCanvas", SnapshotCanvas);
  f("UnderlayImageCanvas", UnderlayImageCanvas);
  f("NativeEmulationScreenUiView", NativeEmulationScreenUiView);
  f("StateMachine", StateMachine);
  f("SnapshotQualityTires", SnapshotQualityTires);
}

}  // namespace legacy
