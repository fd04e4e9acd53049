/*
 * Decides at the start whether the game goes on, by asking the backend about the player's version.
 * A request is repeated in rounds, and between rounds the player is asked to try again, so the
 * loading ends only with a readable answer or with disposal. That answer then leads to the
 * migration screen, to the update screen, or into the shared static from which AppVersionInfo()
 * reads.
 */
#include "game/legacy/config/version/AppVersionConfig.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/requests/Api.h"
#include "game/legacy/config/start/StartErrors.h"

namespace legacy {

namespace {

// Attempts in one round, the first included: after the first and second the loop goes on by
// itself, after the third the player is asked.
constexpr int RetryCount = 3;

bool IsForced(std::string_view key) { return The<Preferences>().Int(key) == 1; }

// False both for a failed request and for a body that can't be read, so the caller treats the two
// alike.
bool ReadInto(AppVersionInfo& info, const api::ApiResponse& response) {
  auto read = [&](const Json& data) { info = FromJson<AppVersionInfo>(data); };
  return response.Success && api::ReadJson(response.Bytes, "AppVersionInfo", read);
}

}  // namespace

AppVersionConfig::AppVersionConfig(const Ctx& ctx)
    : _errors(AddTo(this, New<StartErrors>(
                              {.NativeErrorScreen = ctx.NativeErrorScreen, .UseNative = ctx.UseNativeErrorScreen}))) {}

Task<bool> AppVersionConfig::LoadAsync(std::string currentVersion) {
  _currentVersion = std::move(currentVersion);
  auto info = co_await GetConfigAsync();
  if (IsDisposed()) throw OperationCancelled();
  // Migration goes before update when both apply. A type of Warn stops nothing here; only Force or
  // the stored preference does.
  bool isMoved = info.MigrationInfo.MigrationType == MigrationType::Force || IsForced(MigrationPrefsKey);
  if (isMoved || !info.IsVersionAllowed || IsForced(ForceUpdatePrefsKey)) {
    isMoved ? _errors->TellOfMigration(info) : _errors->TellOfUpdate();
    co_return false;
  }
  for (auto& id : info.ExperimentsInfo.TriggeredTestIds.value_or(std::vector<std::string>())) {
    Log::Info("triggered test id : {}", id);
  }
  // Reached only when the game may go on, so an answer that stops it never gets into the static.
  The<AppVersionInfoStatic>().Info = std::move(info);
  co_return true;
}

Task<AppVersionInfo> AppVersionConfig::GetConfigAsync() {
  auto request = The<api::Api>().Get<api::ApiVersionInfo>();
  for (int attempts = 1;; ++attempts) {
    auto response = co_await request->Execute({std::string(Platform), _currentVersion}, api::Failures::Silent);
    // The object may have been disposed during the wait, so this comes before any further use of
    // its members.
    if (IsDisposed()) throw OperationCancelled();
    legacy::AppVersionInfo info;
    if (ReadInto(info, *response)) co_return info;

    // What isn't answered at all, the request itself has tried as often.
    if (response->StatusCode != 0 && attempts < RetryCount) continue;
    co_await _errors->AskToTryAgain();
    if (IsDisposed()) throw OperationCancelled();
    // The loop's own increment makes this 1 again, which gives the player a full round of three
    // for each time they ask.
    attempts = 0;
  }
}

}  // namespace legacy
