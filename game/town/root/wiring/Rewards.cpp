/*
 * Connects gained rewards to the player's resources and to the effects that show them. A
 * RewardReceived event leads to the resource store, while separate commands start flights over the
 * scene and on the obtain screen. AddRewardReceived and AddPinatas need the store from
 * AddUserResources, and AddRewardFlights needs the HUD. RewardFxIsPlaying links the parts: it
 * extends the admiring time here and tells the store that a booking may be near.
 */
#include "game/town/root/wiring/Rewards.h"

#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Timers.h"
#include "game/town/hud/HudEntity.h"
#include "game/town/pinatas/PinatasEntity.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/rewards/LateWinsLogic.h"
#include "game/town/rewards/RewardReceivedLogic.h"
#include "game/town/rewards/fx/RewardFxConfig.h"
#include "game/town/rewards/fx/RewardFxSceneEntity.h"
#include "game/town/rewards/info/RewardInfoEntity.h"
#include "game/town/rewards/obtain/RewardObtainEntity.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/Map.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"

namespace town::wiring {

void AddRewardReceived(Town& town) {
  auto resources = town.Player->UserResources;
  // Experience counts from the beginning of a level, which may be another one by now.
  auto readAgain = [resources, readLevel = town.Player->ReadUserLevel](std::vector<data::RewardType> types) {
    // Experience is taken out of the list and read through the level instead. From {Experience,
    // GlintraPoints}, erase removes one entry, the level is read, and the store updates
    // {GlintraPoints}. With experience alone, Update gets an empty list.
    if (std::erase(types, data::RewardType::Experience) > 0) readLevel->Execute();
    resources->Update(std::move(types));
  };
  town.Add<RewardReceivedLogic>({
      .RewardReceived = town.Rewards->RewardReceived,
      .AddResource = Calls(resources, &IUserResources::Add),
      .SyncResources = readAgain,
  });
}

void AddRewardInfo(Town& town) {
  town.Add<RewardInfoEntity>({
      .ViewTemplate = town.Config->RewardFxConfig->RewardInfoUiTemplate,
      .RewardsConfig = town.Config->RewardsConfig,
      .UiCommon = town.Ui->UiCommon,
      .OpenRewardInfo = town.Rewards->OpenRewardInfo,
  });
}

void AddRewardFlights(Town& town) {
  auto& templates = *town.Config->RewardFxConfig;
  // Both layers differ just in their view template. Capturing by reference is fine, as the lambda
  // is used within this function and isn't handed on.
  auto layerOf = [&](const Ref<RewardFxView>& viewTemplate) {
    return RewardFxLayer::Ctx{templates.CanvasTemplate, viewTemplate, town.Config->RewardsConfig,
                              town.Sounds->PlaySound, town.App.PlayHaptic};
  };
  // Stays out of the shared topic because it joins just the obtain screen and its effect layer.
  // Scene flights use the shared PlayRewardFx, so the two kinds can't start each other.
  auto playObtainRewardFx = town.Keep(New<Command<RewardFxObtainEvent>>());
  town.Add<RewardFxSceneEntity>({
      .Layer = layerOf(templates.SceneViewTemplate),
      .PlayRewardFx = town.Rewards->PlayRewardFx,
      .Camera = town.Looks->Camera,
      .ShowRewardPromocodes = town.Rewards->ShowRewardPromocodes,
      .RewardFxIsPlaying = town.Rewards->RewardFxIsPlaying,
  });
  // StopRewardFx reaches this layer and not the scene's. The focus feature holds the same command.
  town.Add<RewardFxObtainEntity>({
      .Layer = layerOf(templates.ObtainViewTemplate),
      .PlayRewardFx = playObtainRewardFx,
      .StopRewardFx = town.Rewards->StopRewardFx,
      .RewardReceived = town.Rewards->RewardReceived,
      .SetInputLocked = town.Input->SetInputLocked,
  });
  town.Add<RewardObtainEntity>({
      .ViewTemplate = templates.RewardObtainUiTemplate,
      .RewardsConfig = town.Config->RewardsConfig,
      .UiCommon = town.Ui->UiCommon,
      .HudLayout = town.Ui->Hud->HudLayout(),
      .OpenRewardObtainUi = town.Rewards->OpenRewardObtain,
      .PlayRewardFx = playObtainRewardFx,
      .RewardReceived = town.Rewards->RewardReceived,
      .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
  });
  town.Add<LateWinsLogic>({town.Rewards->OpenRewardObtain, town.Ui->IsMainScreenIdle});
}

// It goes on until the last reward has been on its counter for a moment.
void GiveTimeToAdmire(Town& town) {
  constexpr double Moment = 3;
  auto end = town.Keep(New<SerialDisposable>());
  auto beginAnew = [end, isAdmiring = town.Rewards->IsAdmiring, isFlying = town.Rewards->RewardFxIsPlaying] {
    // Set at once, so cards are held back from the very event and not after the wait.
    isAdmiring->Set(true);
    // Setting a new timer drops the pending one. With a purchase at 0 and a flight from 1 to 8,
    // the timer due at 3 is replaced by one due at 4. That one finds the flight still on and
    // leaves the flag true; the landing at 8 starts the last one, which clears it at 11.
    end->Set(Timer(Moment).Subscribe([=] { isAdmiring->Set(isFlying->Value()); }));
  };
  // Purchases are merged in because one needn't bring a flight, and both edges of a flight count.
  town.Keep(Merge({town.Map->MapItemPurchased, town.Rewards->RewardFxIsPlaying->Changes()}).Subscribe(beginAnew));
}

// Fills Rewards->Pinatas, which is null before. Claims begin through the shared store, so that
// must exist.
void AddPinatas(Town& town) {
  town.Rewards->Pinatas = town.Add<PinatasEntity>({
      .NetworkClient = town.App.NetworkClient,
      .Pinatas = town.Keep(New<PinataTable>()),
      .UpdatePinatas = town.Rewards->UpdatePinatas,
      .BeginClaim = Calls(town.Player->UserResources, &IUserResources::BeginClaim),
  });
}

}  // namespace town::wiring
