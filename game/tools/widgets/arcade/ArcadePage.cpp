#include "game/tools/widgets/arcade/ArcadePage.h"

#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/minigames/frame/screens/GameScreens.h"
#include "game/minigames/frame/widgets/LevelProgressWidget.h"
#include "game/minigames/frame/widgets/elements/ScoreView.h"
#include "game/minigames/frame/widgets/elements/TimerPlate.h"
#include "game/tools/widgets/WidgetPage.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

using namespace minigames::frame;
using namespace SharedWidgetId;

COMPONENT(ArcadeView)
COMPONENT(ArcadePage)

namespace {

struct ArcadeWidget final : SimpleWidget<ArcadeView> {
  using SimpleWidget::SimpleWidget;
  const Ref<ArcadeView>& View() const { return _view; }
};

}  // namespace

void ArcadeView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Score", Score);
  f("Timer", Timer);
  f("Tap", Tap);
}

void ArcadePage::OnAwake() { InitGalleryTexts(); }

void ArcadePage::OnStart() {
  _actions = AddTo(this, New<CommonGameActions>());
  _progress = AddTo(this, New<Property<float>>());
  auto pages = AddTo(this, New<Collection<std::string>>());
  for (auto page : {"Tap", "Goal"}) pages->Add(page);
  _screens = AddTo(this, New<GameScreens>({.Camera = Camera::Main(),
                                           .Actions = _actions,
                                           .IsPlaying = [this] { return _score > 0; },
                                           .HelpFolder = "widgets/arcade/help",
                                           .HelpPages = pages}));
  _screens->Add<LevelProgressWidget>("Progress", "minigames/Progress", _progress);
  _view = _screens->Add<ArcadeWidget>("Play", "widgets/arcade/Play")->View();
  _view->Score->SetInProgressLook();
  AddTo(this, _view->Tap->Clicked().Subscribe([this] { Score(); }));
  AddTo(this, _actions->QuitConfirm->Subscribe([] { The<SceneLoader>().Load("widgets"); }));
  _screens->Route({.WidgetsIds = {HelpButton, QuitButton, "Progress", "Play"}});
}

void ArcadePage::OnUpdate() {
  if (_actions->Pause->Value()) return;
  _secondsLeft = std::max(0.0f, _secondsLeft - The<Clock>().DeltaTime());
  _view->Timer->SetTime(_secondsLeft);
}

void ArcadePage::Score() {
  _view->Score->SetCount(++_score);
  if (_score == Goal) _view->Score->SetCompletedLook();
  _progress->Set(float(_score) / Goal);
}

}  // namespace tools::widgets
