/*
 * Gathers the calls around startup: version information, content catalogs, the time stamp, the
 * loaded and refresh posts, and the setup of a first town. `AppVersionRequest` stores its two
 * query values when it is built, so its `GetAsync` takes no arguments and repeated calls ask the
 * same thing. `StartRequest` instead takes its setup with each call and moves it into the body.
 */
#pragma once

#include "game/data/app/AppVersionInfo.h"
#include "game/data/app/ContentCatalog.h"
#include "game/data/app/TimeStamp.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

using LoadedRequest = BasePostRequest<"v1", "tovnik/loaded">;
using RefreshRequest = BasePostRequest<"v1", "tovnik/refresh">;
using ContentCatalogsRequest = BaseGetRequest<"v1", "content-catalogs", std::vector<data::ContentCatalog>>;
using TimeStampRequest = BaseGetRequest<"v1", "timestamp", data::TimeStamp>;

class AppVersionRequest : public BaseGetRequest<"v2", "app/version-info", data::AppVersionInfo> {
 public:
  // The version is that of the host application.
  AppVersionRequest(Ref<INetworkClient> client, std::string version);

  Task<std::optional<data::AppVersionInfo>> GetAsync() const;

 private:
  std::string _platform;
  std::string _version;
};

using StartResponse = EmptyNetworkData;

// Gives a player who has no town yet a first one.
struct StartRequest : BasePostRequest<"v1", "start", StartResponse> {
  struct StartSetup {
    // Sets the id alone, so the immovables, persons and vehicles stay empty.
    static StartSetup Minimal() { return {.StartSetupId = "minimal"}; }

    std::string StartSetupId;
    tsl::ordered_map<std::string, std::string> Immovables;
    std::vector<std::string> Persons;
    std::vector<std::string> Vehicles;

    void Fields(engine::Fields& f);
  };

  using BasePostRequest::BasePostRequest;
  auto PostAsync(StartSetup startSetup) const { return BasePostRequest::PostAsync(std::move(startSetup)); }
};

}  // namespace network
