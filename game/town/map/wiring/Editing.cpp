/*
 * Sets up buying on the map: the input lock and the wait sign during a confirmation, the services
 * for editors and traders, the purchase reward, and two tools for developers. AddPurchasing fills
 * map.Editing.Purchasing, which AddDistricts, AddDecors and TradeIn read, so it has to run before
 * them. The two developer steps do nothing unless the map items come from a DevMapItemProvider.
 */
#include "engine/assets/Assets.h"
#include "game/content/TemplateContent.h"
#include "game/core/localization/Localize.h"
#include "game/town/map/IDeveloperTools.h"
#include "game/town/map/purchasing/DevPurchaseUiEntity.h"
#include "game/town/map/purchasing/DownloadPurchasingAssetLogic.h"
#include "game/town/map/purchasing/PurchaseRewardLogic.h"
#include "game/town/map/wiring/Map.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::map::steps {

// The current value is passed on, too, so the map gives back one lock as it is built.
void LockInputWhileConfirming(Map& map) {
  map.Keep(map.IsAwaitConfirm->Subscribe([lock = map.SetInputLocked](bool isAwaited) { lock->Execute(isAwaited); }));
  // The panel or sheet that asks is seen to wait, but a link may lead away from it.
  map.Keep(map.UiCommon->StateEvent().Subscribe(
      [isAwaited = map.IsAwaitConfirm, ui = map.UiCommon](const RouteStateEvent& event) {
        // Both conditions count: a route that starts while nothing is awaited brings up no sign.
        if (event.IsStarted() && isAwaited->Value()) ui->WaitSign()->While(isAwaited);
      }));
}

void AddPurchasing(Map& map) {
  // It isn't added to the map; the DownloadAsset callback below keeps hold of it.
  auto download =
      New<DownloadPurchasingAssetLogic>({.AssetLoader = map.AssetLoader, .IsAwaitDownload = map.IsAwaitDownload});
  // A local is needed because [=] copies whatever a lambda names: naming map in there would ask
  // for a copy of the whole Map.
  auto ui = map.UiCommon;
  map.Editing.Purchasing = {
      .PurchaseMapItem = map.PurchaseMapItem,
      .DownloadAsset =
          [=](const PurchaseConfig& purchase) {
            return ui->WaitSign()->During(download->DownloadAsset(purchase.Meta->AssetKey), purchase.IsWanted);
          },
      .IsAwaitConfirm = map.IsAwaitConfirm,
      .IsEditing = [district = map.IsDistrictEditMode,
                    decor = map.IsDecorEditMode] { return district->Value() || decor->Value(); },
      .TellFailure = [=] { ui->TellFailure(Localize("{@ui_error_download}").ToString()); },
  };
  // The districts, the decors and the traders are given this same ClaimPurchaseReward command, so
  // one logic serves them all.
  map.Add<PurchaseRewardLogic>({
      .Config = The<Assets>().Load<PurchaseRewardConfig>("config/town/PurchaseRewardConfig"),
      .ClaimPurchaseReward = map.Editing.ClaimPurchaseReward,
      .PlayRewardFx = map.PlayRewardFx,
      .RewardReceived = map.RewardReceived,
  });
}

void AddDevPurchasePanel(Map& map) {
  // The cast doubles as the test for the developers' town: with another provider it gives null and
  // no panel is added.
  auto devItems = map.MapItems.As<DevMapItemProvider>();
  if (!devItems) return;
  map.Add<DevPurchaseUiEntity>({
      .PurchaseMapItem = map.PurchaseMapItem,
      .UiTemplate = The<Assets>().Load<DevPurchaseUiView>("town/DevPurchase"),
      .DevMapItems = devItems,
  });
}

void AddDeveloperTools(Map& map) {
  if (!map.MapItems.As<DevMapItemProvider>()) return;
  // The template has to carry an IDeveloperTools component, since Open is called on it straight
  // away.
  auto tools = map.Keep(content::AsTemplateContent(The<Assets>().Load<SceneObject>("tools/towns/Tovnik")))->Get();
  tools->GetComponent<IDeveloperTools>()->Open({
      .SceneClick = map.Gestures.SceneClick,
      .AssetLoader = map.AssetLoader,
      .CameraControl = map.CameraControl,
      .CameraBoundRect = map.CameraBoundRect,
      .OpenRewardObtain = map.OpenRewardObtain,
  });
}

}  // namespace town::map::steps
