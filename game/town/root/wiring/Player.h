/*
 * Holds what the features share about the player, and declares the steps that wire it. Fields made
 * with Share() exist as soon as the topic does, so they can be handed out in any order. The four
 * without it start empty and depend on the step that fills them.
 */
#pragma once

#include "game/analytics/named/Extensions.h"
#include "game/core/entity/Topic.h"
#include "game/data/player/GlintraDailyInfo.h"
#include "game/data/player/MainScreen.h"
#include "game/town/promocodes/PromocodesOpenedFrom.h"
#include "game/town/ui/images/RemoteImageApplyLogic.h"

namespace town {
class IGlintraPlaque;
class IUserResources;
}  // namespace town

namespace town::wiring {

class Town;

// Who the player is, what they have, and the screens about that.
struct SharedPlayer : Topic {
  Ref<Property<int>> UserLevel = Share();
  Ref<Property<float>> UserLevelProgress = Share();
  Ref<Property<bool>> HasUserLevelUp = Share();
  Ref<Command<>> UserLevelUp = Share();
  Ref<Command<data::LevelWithProgress>> SetUserLevel = Share();
  // Executed when received rewards include experience; the profile's level logic gets the same
  // command.
  Ref<Command<>> ReadUserLevel = Share();
  Ref<Command<>> OpenUserProfile = Share();
  Ref<Command<std::function<void()>>> SetCustomRewardObtainCloseHandler = Share();
  // Empty until AddAvatar; AddUserProfile copies it.
  TextureSource GetAvatarTextureAsync;

  // Null until AddUserResources, which also fills ReadPoints.
  Ref<IUserResources> UserResources;
  std::function<void()> ReadPoints;
  Ref<Command<data::Resources>> SetCurrencies = Share();
  Ref<Command<data::ActionPoints>> SetActionPoints = Share();
  Ref<Command<>> StopEnergyRestoreTimer = Share();

  // Starts with the state's value and then follows the subscription.
  Ref<Property<bool>> IsGlintraAvailable = Share();
  // Null until AddGlintraPlaque.
  Ref<IGlintraPlaque> GlintraPlaque;

  Ref<Property<data::GlintraDailyInfo>> DailyStatus = Share();
  // The argument tells from where the screen was opened.
  Ref<Command<analytics::WebviewNavigationSource>> OpenDaily = Share();
  Ref<Command<analytics::WebviewNavigationSource>> OpenDailyGifts = Share();
  Ref<Command<analytics::WebviewNavigationSource>> OpenDailyMissions = Share();
  Ref<Command<analytics::WebviewNavigationSource>> OpenDailyPromocodes = Share();

  Ref<Property<bool>> HasActivePromocodes = Share();
  Ref<Command<promocodes::PromocodesOpenedFrom>> OpenPromocodes = Share();
};

void AddUserResources(Town& town);
void FollowSubscription(Town& town);
void AddAvatar(Town& town);
void AddGlintraPlaque(Town& town);
void AddCurrencies(Town& town);
void AddEnergy(Town& town);
void AddUserProfile(Town& town);
void AddPromocodes(Town& town);
void AddDaily(Town& town);

}  // namespace town::wiring
