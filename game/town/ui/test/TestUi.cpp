/*
 * Builds the town's interface from its loaded configs inside a test game and drives it as a player
 * would. The constructor makes the camera, then the root that draws with it, then the backplate
 * that is mounted in the root, and at last listens to sounds, input locks and routing. A test
 * routes or taps, calls `Settle` to run frames until the router is idle, and then reads what was
 * recorded.
 */
#include "game/town/ui/test/TestUi.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/RectTransform.h"
#include "engine/draw/Camera.h"
#include "game/town/ui/backplate/BackplateEntity.h"
#include "game/town/ui/buttons/BackButtonUiView.h"
#include "game/town/ui/test/TmpWidget.h"

namespace town {

TestUi::TestUi(TestGame& game)
    : Config(The<Assets>().Load<UserInterfaceConfig>("config/town/UserInterfaceConfig")), _game(game) {
  Camera = AddTo(_life, content::AsTemplateContent(The<Assets>().Load<engine::Camera>("town/MainCamera")))->Get();
  Root = AddTo(_life, New<UserInterfaceEntity>({
                          .Config = Config,
                          .HideUi = HideUi,
                          .SetInputLocked = SetInputLocked,
                          .Camera = Camera,
                          .EnableClickCatcher = EnableClickCatcher,
                      }));
  AddTo(_life, New<BackplateEntity>({
                   .Config = The<Assets>().Load<BackplateConfig>("config/town/BackplateConfig"),
                   .IsMapPaused = IsMapPaused,
                   .IsMapRendering = IsMapRendering,
                   .ViewTemplate = Config->BackplateUiTemplate,
                   .WidgetMountPoint = Root->CameraWidgetMountPoint(),
                   .UiWidgets = Root->Widgets(),
               }));
  AddTo(_life, PlaySound->Subscribe([this](SoundType sound) { Sounds.push_back(sound); }));
  // Lock, lock, unlock leaves 1, so a lock that nobody gives back shows up as a count above 0.
  AddTo(_life, SetInputLocked->Subscribe([this](bool isLocked) { _openLocks += isLocked ? 1 : -1; }));
  AddTo(_life, Root->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    // `Started` is passed over, so while a routing is under way `Shown` still gives the state
    // before it.
    if (event.IsCompleted()) _shown = event.Widgets;
  }));
}

void TestUi::AddPlainWidgets(const WidgetIds& ids) {
  for (auto& id : ids) {
    // A real screen that was added under this id earlier stays, and a second `ShowHud` adds
    // nothing.
    if (Root->Widgets()->Contains(id)) continue;
    auto object = New<SceneObject>(id, New<RectTransform>());
    // Inactive until the router enables it, like any widget that isn't routed yet.
    object->SetActive(false);
    PutIntoScene(object, Root->WidgetMountPoint().Get());
    Root->Widgets()->Add(id, object->AddComponent<EmptyWidget>());
  }
}

void TestUi::ShowHud() {
  AddPlainWidgets(UiWidgetIds::HudWidgets());
  Root->Route({.Widgets = UiWidgetIds::HudWidgets()});
  Settle();
}

void TestUi::Settle() {
  // At most 600 frames, so a widget that never calls back fails the test instead of hanging it.
  constexpr int LongestWait = 10 * 60;
  for (int frame = 0; frame < LongestWait && Root->IsRoutingInProgress()->Value(); ++frame) _game.Frame();
  EXPECT_FALSE(Root->IsRoutingInProgress()->Value()) << "A widget never called back";
  // The routing's end alone isn't enough: this frame is for the input to be back as well.
  _game.Frame();
}

void TestUi::Tap(const Component& part) {
  auto& rect = RectOf(part);
  _game.Tap(Vec2(rect.ToWorld(Vec3(rect.GetRect().Center(), 0))));
}

void TestUi::TapBackButton() {
  Tap(*Root->Widgets()->At(UiWidgetIds::BackButton)->ViewObject()->GetComponent<BackButtonUiView>()->Button);
}

}  // namespace town
