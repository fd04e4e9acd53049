#include "game/tools/widgets/arcade/PracticeGame.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/screens/GameScreens.h"
#include "game/tools/widgets/WidgetPage.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

using namespace minigames::frame;

COMPONENT(PracticeView)
COMPONENT(PracticeEntryPoint)

namespace {

constexpr auto Buttons = "Practice";

struct PracticeWidget final : SimpleWidget<PracticeView> {
  using SimpleWidget::SimpleWidget;
  const Ref<PracticeView>& View() const { return _view; }
};

}  // namespace

void PracticeView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Level", Level);
  f("Win", Win);
  f("Lose", Lose);
  f("Leave", Leave);
}

PracticeGame::PracticeGame(VisitChannels visit) : _visit(std::move(visit)) {
  auto& actions = *_visit.Actions;
  auto pages = AddTo(this, New<Collection<std::string>>());
  for (auto page : {"Buttons", "Pay"}) pages->Add(page);
  _screens = AddTo(this, New<GameScreens>({.Camera = Camera::Main(),
                                           .Actions = _visit.Actions,
                                           .IsPlaying = [this] { return _isPlaying; },
                                           .HelpFolder = "widgets/arcade/practice",
                                           .HelpPages = pages}));
  _view = _screens->Add<PracticeWidget>(Buttons, "widgets/arcade/Practice")->View();
  AddTo(this, _view->Win->Clicked().Subscribe([this] { End(true); }));
  AddTo(this, _view->Lose->Clicked().Subscribe([this] { End(false); }));
  AddTo(this, _view->Leave->Clicked().Subscribe([this] { _visit.Actions->QuitConfirm->Execute(); }));
  AddTo(this, actions.Pause->Subscribe([](bool isPaused) { The<Clock>().SetTimeScale(isPaused ? 0 : 1); }));
  AddTo(this, actions.Restart->Subscribe([this] { Begin(); }));
  Begin();
}

void PracticeGame::Begin() {
  _isPlaying = true;
  _view->Level->SetText(std::to_string(_visit.Level->Value() + 1));
  _screens->Route({.WidgetsIds = {SharedWidgetId::HelpButton, SharedWidgetId::QuitButton, Buttons}});
}

void PracticeGame::End(bool isWon) {
  _isPlaying = false;
  _visit.Finish->Execute(isWon);
}

void PracticeEntryPoint::Fields(engine::Fields& f) {
  EntryPoint::Fields(f);
  f("Music", Music);
}

Ref<IDisposable> PracticeEntryPoint::MakeGame(const VisitChannels& visit) {
  InitGalleryTexts();
  Music->Play();
  return New<PracticeGame>(visit);
}

}  // namespace tools::widgets
