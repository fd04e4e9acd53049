/*
 * Ties the members of a tappable area's records to their keys in the settings file, with each
 * vector spread over one key per axis. A key that is changed here no longer matches the file.
 */
#include "game/network/static/InteractAreasConfig.h"

namespace network {

void BubbleData::Fields(engine::Fields& f) {
  f("Name", Name);
  f("LogicId", LogicId);
  f("PositionX", Position.x);
  f("PositionY", Position.y);
  f("PositionZ", Position.z);
}

void ColliderData::Fields(engine::Fields& f) {
  f("SizeX", Size.x);
  f("SizeY", Size.y);
  f("SizeZ", Size.z);
  f("PositionX", Position.x);
  f("PositionY", Position.y);
  f("PositionZ", Position.z);
}

void AreaData::Fields(engine::Fields& f) {
  f("RequiredLevel", RequiredLevel);
  f("AreaRootEnableName", AreaRootEnableName);
  f("AreaRootDisableName", AreaRootDisableName);
  f("DeeplinkURL", DeeplinkURL);
  f("ToggleName", ToggleName);
  // A nested record under its own key, so its `PositionX` doesn't clash with that of the collider.
  f("Bubble", Bubble);
  f("Collider", Collider);
}

}  // namespace network
