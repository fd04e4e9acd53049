/*
 * Gives the names under which the settings of decors are read: their templates, the marker of a
 * long press and the camera's flight. The nested configs list their own fields.
 */
#include "game/town/map/decors/DecorsConfig.h"

namespace town::map {

RECORD(DecorsConfig)

void DecorMoveConfig::Fields(engine::Fields& f) {
  f("CanvasTemplate", CanvasTemplate);
  f("DecorMoveUiTemplate", DecorMoveUiTemplate);
}

void DecorFocusConfig::Fields(engine::Fields& f) {
  f("Duration", Duration);
  f("Distance", Distance);
  f("Offset", Offset);
}

void DecorsConfig::Fields(engine::Fields& f) {
  f("DecorContainerTemplate", DecorContainerTemplate);
  f("DecorMoveConfig", DecorMoveConfig);
  f("DecorFocusConfig", DecorFocusConfig);
  f("FootprintView", FootprintView);
}

}  // namespace town::map
