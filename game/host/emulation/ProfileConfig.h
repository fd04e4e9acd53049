#pragma once

#include "engine/base/Ref.h"
#include "game/host/Profile.h"

namespace host::emulation {

// Who plays when there is no host to sign anybody in.
class ProfileConfig : public Object {
 public:
  std::string Version;
  std::string Build;
  std::string Email;
  std::string AvatarUrl;

  void Fields(engine::Fields& f);

  // The game that players get knows no developer's account.
  virtual std::optional<Profile> GetConfiguration() const { return {}; }
};

}  // namespace host::emulation
