/*
 * Declares the requests for the static files, each tying a file name to the name under which its
 * text is kept. Where a record type is given, `GetAsync` of the base returns the parsed record.
 * Making a request downloads nothing; that starts with the call.
 */
#pragma once

#include "game/core/ext/Platform.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/network/static/InteractAreasConfig.h"
#include "game/network/static/S3ConfigRequest.h"

// The static files of the content server:
//
//     auto pigeon = co_await PigeonConfigRequest(_ctx.Environment).GetAsync();
//
namespace network {

// What is kept on players' devices goes by these names, so they stay as they are.
inline const std::string StaticRequestsScope = "Tovnik2.Scripts.Common.Network.Requests.";

// `#Request` makes the type's own name part of the preferences key: the pigeon's text is kept
// under `Tovnik2.Scripts.Common.Network.Requests.PigeonConfigRequest_current`. Renaming a request
// therefore loses sight of what devices have kept.
#define STATIC_FILE(Request, Record, fileName)                                      \
  struct Request : TypedS3ConfigRequest<Record> {                                   \
    explicit Request(host::ApiEnvironment apiEnv)                                   \
        : TypedS3ConfigRequest(StaticRequestsScope + #Request, fileName, apiEnv) {} \
  }

STATIC_FILE(TovnikDecorOffsetsConfigRequest, TovnikDecorOffsetsConfig, "TovnikDecorOffsetsConfig.json");
// The file's name is given apart from the request's, for the two may differ, as they do here.
STATIC_FILE(TovnikOnboardingRequest, TovnikOnboarding, "TovnikOnboard.json");
STATIC_FILE(TovnikShopItemIdsConfigRequest, TovnikShopItemIdsConfig, "TovnikShopItemIdsConfig.json");
STATIC_FILE(TovnikStartZoomConfigRequest, TovnikStartZoomConfig, "TovnikStartZoomConfig.json");
STATIC_FILE(TovnikUrlsConfigRequest, TovnikUrlsConfig, "Tovnik2UrlsConfig.json");
STATIC_FILE(NewYearTreeConfigRequest, NewYearTreeConfig, "NewYearTree25.json");
STATIC_FILE(PigeonConfigRequest, PigeonConfig, "Pigeon.json");

#undef STATIC_FILE

// Written out because the file depends on the platform: `ANDROID` would ask for
// `ANDROIDPlaqueConfig.json`.
struct GlintraPlaqueConfigRequest : TypedS3ConfigRequest<GlintraPlaqueRefreshConfig> {
  explicit GlintraPlaqueConfigRequest(host::ApiEnvironment apiEnv, std::string_view platform = GetCurrentPlatform())
      : TypedS3ConfigRequest(StaticRequestsScope + "GlintraPlaqueConfigRequest",
                             fmt::format("{}PlaqueConfig.json", platform), apiEnv) {}
};

// Written out because its text is kept under a name outside `StaticRequestsScope`, which the macro
// would put in front.
struct InteractAreaConfigRequest : TypedS3ConfigRequest<InteractAreasConfig> {
  explicit InteractAreaConfigRequest(host::ApiEnvironment apiEnv)
      : TypedS3ConfigRequest("Tovnik2.Scripts.Tovnik.Map.InteractArea.InteractAreaConfigRequest", "InteractArea.json",
                             apiEnv) {}
};

// The match-three game reads this text itself.
struct Match3TutorialConfigRequest : S3ConfigRequest {
  // Without a record there is no `GetAsync`. `GetAsyncRaw` hands the text over without checking
  // its form, so the reader has to cope with a malformed one.
  explicit Match3TutorialConfigRequest(host::ApiEnvironment apiEnv)
      : S3ConfigRequest(StaticRequestsScope + "Match3TutorialConfigRequest", "match3_tutorial_steps_tovnik2.json",
                        apiEnv) {}
};

}  // namespace network
