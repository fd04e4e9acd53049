#pragma once

#include "engine/data/Fields.h"
#include "engine/streams/Command.h"
#include "game/app/deeplinks/DeepLinks.h"
#include "game/core/entity/BaseDisposable.h"

namespace app {

class DeepLinkConfig final : public Object {
 public:
  // What opens the game from outside.
  std::string OpenUrl;

  void Fields(engine::Fields& f) { f("OpenUrl", OpenUrl); }
};

// Reads the links that the host sends, whoever is or isn't signed in, and leaves them for the town.
class DeepLinkEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyCommand<std::string>> GetDeeplink;
    Ref<DeepLinkCollection> DeepLinks;
    Ref<app::DeepLinkConfig> DeepLinkConfig;
  };

  explicit DeepLinkEntity(Ctx ctx);
};

}  // namespace app
