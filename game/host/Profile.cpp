/*
 * Reads the profile that the host hands over, and gets the feature toggles from a JSON text nested
 * in it. That text is parsed on the first call of AppVersionInfo, and the result is kept.
 */
#include "game/host/Profile.h"

#include "engine/data/Records.h"
#include "game/core/ext/StringExtensions.h"

namespace host {

void ProfileUser::Fields(engine::Fields& f) {
  f("token", Token);
  f("uid", Uid);
  f("email", Email);
  f("isNorvaneoid", isNorvaneoid);
  f("avatarImageUrl", AvatarImageUrl);
  f("displayName", DisplayName);
}

bool ProfileUser::IsValid() const { return IsNotEmpty(Token) && IsNotEmpty(Uid); }

void ProfileProxy::Fields(engine::Fields& f) {
  f("host", Host);
  f("port", Port);
  f("login", Login);
  f("password", Password);
}

void Profile::Fields(engine::Fields& f) {
  f("apiHost", ApiHost);
  f("apiEnvironment", ApiEnvironment, FieldOption::EnumByName);
  f("velkoHost", VelkoHost);
  f("version", Version);
  f("build", Build);
  f("user", User);
  f("proxy", Proxy);
  f("versionInfo", AppVersionInfoJsonString);
}

void Profile::VersionInfo::Fields(engine::Fields& f) { f("featureToggles", FeatureToggles); }

const std::optional<Profile::Toggles>& Profile::AppVersionInfo() const {
  // Later changes to the text go unnoticed once this has succeeded. A parse that throws stores
  // nothing, so the next call tries again.
  if (!_versionInfo) _versionInfo = FromJsonText<VersionInfo>(AppVersionInfoJsonString);
  return _versionInfo->FeatureToggles;
}

}  // namespace host
