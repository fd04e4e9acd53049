/*
 * Divides the two resolutions as floats, side by side, since whole numbers would lose the
 * fraction.
 */
#include "game/core/ext/DeviceScreen.h"

#include "engine/draw/Screen.h"

namespace core {

Vec2 DeviceScreen::Scale() const { return Vec2(_baseResolution) / Vec2(The<Screen>().Size()); }

}  // namespace core
