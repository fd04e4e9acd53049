/*
 * Copies the host's user into the game's config, once on request and again when the host reports a
 * successful result. A result for the same uid replaces the stored user and tells the listeners;
 * another uid leaves it as it was and publishes a reload.
 */
#include "game/legacy/config/UserConfigEntity.h"

#include "engine/streams/MessageBroker.h"
#include "game/api/player/AvatarData.h"
#include "game/config/game/GameConfig.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/root/ReloadMessage.h"

namespace legacy {

namespace {

config::UserConfig Describe(const host::UserResponse& user) {
  return {.Token = user.OauthToken,
          .Uid = user.Uid,
          .Email = user.Email,
          .AvatarUrl = user.ImageUrl,
          .IsNorvaneoid = user.IsNorvaneoid};
}

}  // namespace

UserConfigEntity::UserConfigEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, host::Only<host::UserResultResponse>(_ctx.NativeCallback).Subscribe([this](auto& user) { Renew(user); }));
}

Task<> UserConfigEntity::LoadAsync() {
  using namespace host;
  auto user =
      co_await _ctx.NativeBridge->Ask<UserResponse>(NativeBridgeJsonBuilder::CreateTypeData(GameTypes::USER_REQUEST));
  if (IsDisposed()) co_return;
  config::GameConfig::Instance()->UserConfig = Describe(user);
  // An empty address leaves the present avatar here, whereas a renewal overwrites it.
  if (!user.ImageUrl.empty()) The<api::AvatarStaticData>().Url->Set(user.ImageUrl);
}

void UserConfigEntity::Renew(const host::UserResultResponse& user) const {
  auto config = config::GameConfig::Instance();
  if (user.Result != "success" || !config) return;
  if (user.Uid != config->UserConfig.Uid) return The<MessageBroker>().Publish(ReloadMessage{.IsForAnother = true});

  config->UserConfig = Describe(user);
  The<api::AvatarStaticData>().Url->Set(user.ImageUrl);
  // Comes last, so that listeners find the new user and avatar already in place.
  config->UserChanged->Execute();
}

}  // namespace legacy
