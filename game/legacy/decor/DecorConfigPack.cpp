/*
 * Registers the looks of decor as a record type.
 */
#include "game/legacy/decor/DecorConfigPack.h"

#include "engine/draw/Sprite.h"

namespace legacy {

RECORD(DecorConfigPack)

}  // namespace legacy
