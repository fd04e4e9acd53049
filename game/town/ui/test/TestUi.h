#pragma once

#include "engine/base/Lifetime.h"
#include "engine/test/TestGame.h"
#include "game/host/requests/Payloads.h"
#include "game/town/sounds/SoundType.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/UserInterfaceConfig.h"
#include "game/town/ui/UserInterfaceEntity.h"

namespace town {

// The town's interface as it is designed, with router, backplate, background and back button, for the test of a screen:
//
//     TestGame game;
//     TestUi ui(game);
//     ui.ShowHud();
//     auto shop = AddTo(game, New<ShopEntity>({.UiCommon = ui.Root, .PlaySound = ui.PlaySound, ...}));
//     ...
//     ui.Settle();
//     EXPECT_THAT(ui.Shown(), Contains(UiWidgetIds::ShopDashboard));
class TestUi {
 public:
  explicit TestUi(TestGame& game);

  Ref<UserInterfaceConfig> Config;
  Ref<Command<>> HideUi = New<Command<>>();
  Ref<Command<bool>> SetInputLocked = New<Command<bool>>();
  Ref<Command<bool>> EnableClickCatcher = New<Command<bool>>();
  Ref<Property<bool>> IsMapPaused = New<Property<bool>>(false);
  Ref<Property<bool>> IsMapRendering = New<Property<bool>>(true);
  Ref<engine::Camera> Camera;
  Ref<UserInterfaceEntity> Root;

  // What is asked for through these is written down.
  Ref<Command<SoundType>> PlaySound = New<Command<SoundType>>();
  std::function<void(host::NativeHapticType)> PlayHaptic = [this](auto type) { Haptics.push_back(type); };
  std::vector<SoundType> Sounds;
  std::vector<host::NativeHapticType> Haptics;

  // Widgets without a look, for those of these ids that have none: the other features that a screen routes with it.
  void AddPlainWidgets(const WidgetIds& ids);
  // Routes a HUD of such widgets.
  void ShowHud();

  // Runs until no routing is under way and input is back.
  void Settle();
  // Taps the middle of something on a canvas.
  void Tap(const Component& part);
  void TapBackButton();

  // The state at which the router arrived last.
  const WidgetIds& Shown() const { return _shown; }
  // Those taken less those given back.
  int OpenLocks() const { return _openLocks; }

 private:
  TestGame& _game;
  WidgetIds _shown;
  int _openLocks = 0;
  Lifetime _life;
};

}  // namespace town
