/*
 * Ties the details of the player used without a host to their keys.
 */
#include "game/host/emulation/ProfileConfig.h"

#include "engine/scene/Register.h"

namespace host::emulation {

RECORD(ProfileConfig)

void ProfileConfig::Fields(engine::Fields& f) {
  f("Version", Version);
  f("Build", Build);
  f("Email", Email);
  f("AvatarUrl", AvatarUrl);
}

}  // namespace host::emulation
