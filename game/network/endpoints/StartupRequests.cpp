/*
 * Asks for version information with platform and version as query parameters, and names the body
 * fields of the first town's setup. The platform name is worked out once, when the request is
 * built.
 */
#include "game/network/endpoints/StartupRequests.h"

#include "engine/base/Log.h"
#include "game/core/ext/Platform.h"

namespace network {

namespace {

// The backend knows only phones.
std::string PlatformForBackend() {
  // `StandaloneWindows64` ends up as `ANDROID`; other names are merely put in capitals.
  std::string name(GetCurrentPlatform() == "StandaloneWindows64" ? "Android" : GetCurrentPlatform());
  // Without the cast a negative `char` could reach `toupper`, which is undefined behaviour.
  for (char& letter : name) letter = char(std::toupper(uint8_t(letter)));
  return name;
}

}  // namespace

AppVersionRequest::AppVersionRequest(Ref<INetworkClient> client, std::string version)
    : BaseGetRequest(std::move(client)), _platform(PlatformForBackend()), _version(std::move(version)) {}

Task<std::optional<data::AppVersionInfo>> AppVersionRequest::GetAsync() const {
  auto args = RequestParamHelper().AddParam("platform", _platform).AddParam("version", _version);
  Log::Info("{}", args.ToString());
  return BaseGetRequest::GetAsync({}, args);
}

void StartRequest::StartSetup::Fields(engine::Fields& f) {
  f("startSetupId", StartSetupId);
  f("immovables", Immovables);
  f("persons", Persons);
  f("vehicles", Vehicles);
}

}  // namespace network
