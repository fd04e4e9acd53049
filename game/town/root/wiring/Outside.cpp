#include "game/town/root/wiring/Outside.h"

#include "game/town/focus/AppFocusEntity.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/webscreen/WebScreenStartLogic.h"

namespace town::wiring {

void AddWebScreenStart(Town& town) {
  town.Add<WebScreenStartLogic>({
      .NativeClient = town.App.NativeClient,
      .LoadScene = town.App.LoadScene,
      .OpenWebScreen = town.Outside->OpenWebScreen,
      .SetInputLocked = town.Input->SetInputLocked,
  });
}

void AddAppFocus(Town& town) {
  town.Add<AppFocusEntity>({
      .ApplicationFocusChanged = town.ApplicationFocusChanged,
      .HasUserLevelUp = town.Player->HasUserLevelUp,
      .UserLevel = town.Player->UserLevel,
      .UserLevelProgress = town.Player->UserLevelProgress,
      .SetActionPoints = town.Player->SetActionPoints,
      .SetCurrencies = town.Player->SetCurrencies,
      .UpdatePinatas = town.Rewards->UpdatePinatas,
      .GlintraPlaque = town.Player->GlintraPlaque,
      .StopTimerOnFocusChanged = town.Player->StopEnergyRestoreTimer,
      .NetworkClient = town.App.NetworkClient,
      .StopRewardAnimation = town.Rewards->StopRewardFx,
      .IsApplicationUnfocusedOrPrepairingToFocus = town.Outside->IsApplicationUnfocused,
      .UpdateMissions = Executes(town.Missions->UpdateMissionsNotifications),
  });
}

}  // namespace town::wiring
