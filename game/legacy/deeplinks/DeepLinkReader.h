#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// The screen that a link asks the town for.
struct DeepLinkShowParameters {
  // What kind of link it is, such as "userScreen".
  std::string DeepLinkName;
  int64_t PartnerId = -1;
  std::string MiniGameName;
  std::string GameBusinessId, SeasonalBusinessId;

  bool operator==(const DeepLinkShowParameters&) const = default;
};

// Reads the links that the game is opened with. Pages of the host's it opens at once; what is a screen of the town's
// waits in `DeepLinkShowParams` until somebody can show it.
class DeepLinkReader final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Property<std::optional<DeepLinkShowParameters>>> DeepLinkShowParams;
  };

  explicit DeepLinkReader(Ctx ctx);

  // Tells whether the link means anything here.
  bool TryOpenDeepLink(const std::string& url);
  void ClearDeepLink() { _ctx.DeepLinkShowParams->Set({}); }

  // Whoever comes by an invitation starts with its code.
  static void CheckIfInviteCodeReceived();

 private:
  Ctx _ctx;
};

}  // namespace legacy
