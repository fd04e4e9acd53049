/*
 * Opens the API session, then asks the host for the locale and for the environment, writes both
 * into the game's config, and lets the version check decide whether the game goes on. The order
 * matters, because the check is given the version that the environment step has stored.
 */
#include "game/legacy/config/Configurations.h"

#include "engine/base/Log.h"
#include "game/api/ApiSession.h"
#include "game/config/game/GameConfig.h"
#include "game/core/localization/Localization.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/config/UserConfigEntity.h"
#include "game/legacy/config/version/AppVersionConfig.h"

namespace legacy {

using config::GameConfig;
using host::GameTypes;
using host::NativeBridgeJsonBuilder::CreateTypeData;

Configurations::Configurations(Ctx ctx) : _ctx(std::move(ctx)) {
  // From now on, and for nobody yet.
  AddTo(this, New<api::ApiSession>(network::ClientConfig()));
  _userConfig =
      AddTo(this, New<UserConfigEntity>({.NativeBridge = _ctx.NativeBridge, .NativeCallback = _ctx.NativeCallback}));
  _appVersionConfig = AddTo(this, New<legacy::AppVersionConfig>({
                                      .NativeErrorScreen = _ctx.NativeErrorScreen,
                                      .UseNativeErrorScreen = _ctx.UseNativeErrorScreen,
                                  }));
}

Task<bool> Configurations::LoadAsync() {
  co_await LoadDevice();
  // The step before returns quietly when disposed during its wait, so the check is repeated here
  // and turned into a cancellation.
  if (IsDisposed()) throw OperationCancelled();
  co_await LoadEnvironment();
  if (IsDisposed()) throw OperationCancelled();
  co_return co_await _appVersionConfig->LoadAsync(GameConfig::Instance()->EnvironmentConfig.Version);
}

Task<> Configurations::LoadDevice() {
  auto settings =
      co_await _ctx.NativeBridge->Ask<host::UserSettingsResponse>(CreateTypeData(GameTypes::USER_SETTINGS_REQUEST));
  if (IsDisposed()) co_return;
  GameConfig::Instance()->SetLocale(settings.Locale);
  // Read back from the config rather than taken from the answer, since the config may settle on
  // another locale than the one it was given.
  core::Localization::UpdateLocale(GameConfig::Instance()->Locale());
}

Task<> Configurations::LoadEnvironment() {
  auto host =
      co_await _ctx.NativeBridge->Ask<host::ConfigurationResponse>(CreateTypeData(GameTypes::CONFIGURATION_REQUEST));
  if (IsDisposed()) co_return;
  auto& proxy = host.Proxy;
  GameConfig::Instance()->EnvironmentConfig = {
      .Host = host.ApiHost.substr(0, host.ApiHost.find_last_not_of('/') + 1),
      .VelkoHost = host.VelkoHost,
      .XDeviceId = host.XDeviceId,
      .XUuid = host.XUuid,
      .Proxy = {.Host = proxy.Host, .Port = proxy.Port, .Login = proxy.Login, .Password = proxy.Password},
      .Version = host.Version,
      .Build = host.Build,
      .IsTesting = host.IsTestingEnvironment(),
  };
  Log::Info("<color=yellow>Proxy settings:</color>\nhost:({})\nlogin:({})\nport:({})", proxy.Host, proxy.Login,
            proxy.Port);
}

}  // namespace legacy
