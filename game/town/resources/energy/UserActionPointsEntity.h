#pragma once

#include "game/town/resources/energy/UserActionPointsRestorationLogic.h"
#include "game/town/ui/IUiCommon.h"

namespace network {
class INetworkClient;
}

namespace town {

class EnergyWidgetUiView;

// The player's energy: takes it from the backend's records, lets it return, and shows it in two places.
class UserActionPointsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IUserResources> UserResources;
    Ref<network::INetworkClient> NetworkClient;
    data::ActionPoints InitialActionPoints;
    Observable<data::ActionPoints> SetActionPoints;
    Observable<> StopEnergyRestoreTimer;
    Ref<IUiCommon> UiCommon;
    // Of the widget "HudEnergy".
    Ref<EnergyWidgetUiView> HudWidgetTemplate;
    // Of the one that comes and goes with what it is mounted on.
    Ref<EnergyWidgetUiView> ButtonWidgetTemplate;
    Ref<Transform> ButtonWidgetMountPoint;
  };

  explicit UserActionPointsEntity(Ctx ctx);

 private:
  Ref<IWidgetDisplay> AddWidget(const Ref<EnergyWidgetUiView>& viewTemplate, const Ref<Transform>& mountPoint);
  void SetActionPoints(const data::ActionPoints& energy);
  void HandleChange(int old, int now);
  Task<> RequestActionPointsUpdateAsync();

  Ctx _ctx;
  Ref<UserActionPointsRestorationLogic> _restorationLogic;
};

}  // namespace town
