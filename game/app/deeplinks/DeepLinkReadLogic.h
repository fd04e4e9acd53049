#pragma once

#include "engine/streams/Command.h"
#include "game/app/deeplinks/DeepLinks.h"
#include "game/core/entity/BaseDisposable.h"

namespace app {

// Makes records of links such as "solvarn://game/shopCard/42". The scheme may be any; what isn't for the game is
// dropped.
class DeepLinkReadLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<DeepLinkCollection> DeepLinks;
    Ref<ReadOnlyCommand<std::string>> GetDeepLink;
  };

  explicit DeepLinkReadLogic(Ctx ctx);

 private:
  void ReadDeepLink(const std::string& url);
  void AddDebugOptions();

  Ctx _ctx;
  std::string _debugLink = "solvarn://game/userScreen";
};

}  // namespace app
