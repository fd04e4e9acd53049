/*
 * Builds a game from the shared shell and one widget with three buttons. The entry point prepares
 * texts and music and then makes the game for a visit; the game hands the visit's channels to the
 * shell and turns clicks into a finish or a quit.
 */
#include "game/tools/widgets/arcade/PracticeGame.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/tools/widgets/WidgetPage.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

using namespace minigames::frame;

COMPONENT(PracticeView)
COMPONENT(PracticeEntryPoint)

namespace {

// The id under which the widget is added and by which the shell's sets name it, so both must
// agree.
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

PracticeGame::PracticeGame(const VisitChannels& visit) {
  // The same set serves for idle and gameplay, so the buttons are there in both.
  WidgetIds widgets{SharedWidgetId::HelpButton, SharedWidgetId::QuitButton, Buttons};
  _shell = AddTo(this, New<GameShell>({.Visit = visit,
                                       .Camera = Camera::Main(),
                                       .HelpFolder = "widgets/arcade/practice",
                                       .HelpKey = "PracticeGameHelp",
                                       .HelpPages = {"Buttons", "Pay"},
                                       .Idle = widgets,
                                       .Gameplay = widgets,
                                       .IsPlayedInIdle = true,
                                       .TimeScale = 1}));
  auto view = _shell->Screens()->Add<PracticeWidget>(Buttons, "widgets/arcade/Practice")->View();
  // Levels count from 0 but are shown from 1, so level 6 reads "7".
  AddTo(this, visit.Level->Subscribe([view](int level) { view->Level->SetText(std::to_string(level + 1)); }));
  AddTo(this, view->Win->Clicked().Subscribe([this] { _shell->Finish(true); }));
  AddTo(this, view->Lose->Clicked().Subscribe([this] { _shell->Finish(false); }));
  // Holds the command itself and needs nothing from the game. Leaving goes through the visit's
  // quit confirmation, not through Finish, so it counts as neither a win nor a loss.
  AddTo(this, view->Leave->Clicked().Subscribe([leave = visit.Actions->QuitConfirm] { leave->Execute(); }));
}

void PracticeEntryPoint::Fields(engine::Fields& f) {
  // The base has fields of its own to read, which would be lost without this call.
  EntryPoint::Fields(f);
  f("Music", Music);
}

Ref<IDisposable> PracticeEntryPoint::MakeGame(const VisitChannels& visit) {
  // Before the game is made, because its widgets show texts from these tables.
  InitGalleryTexts();
  Music->Play();
  return New<PracticeGame>(visit);
}

}  // namespace tools::widgets
