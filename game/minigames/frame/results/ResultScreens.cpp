/*
 * Sets up the result widget and a dialogue for each outcome that has one, and leads the player
 * from one to the other. Show stores the result in a property that the widget shares, then routes
 * to it; once it has been told, ShowDialogue adds the way on. The restart action takes the result
 * away again before the game goes on.
 */
#include "game/minigames/frame/results/ResultScreens.h"

#include "game/minigames/frame/results/ResultWidget.h"
#include "game/minigames/frame/widgets/DialogueWidget.h"

namespace minigames::frame {

namespace {

// In the order of `ResultDialogue`. After the last target there is nothing left to play for.
constexpr const char* Dialogues[] = {SharedWidgetId::LoseAndRetry, SharedWidgetId::WinAndRetry, nullptr,
                                     SharedWidgetId::NextAvailable, SharedWidgetId::NextSoon};

}  // namespace

ResultScreens::ResultScreens(Ctx ctx) : _ctx(std::move(ctx)) {
  _ctx.Screens->Add<ResultWidget>(SharedWidgetId::Results, "minigames/Results", _result, _ctx.ScoreSprite);
  for (auto* dialogue : Dialogues) {
    if (!dialogue) continue;
    _ctx.Screens->Add<DialogueWidget>(dialogue, fmt::format("minigames/results/{}", dialogue), _ctx.Actions->Restart);
  }
  AddTo(this, _ctx.Actions->Restart->Subscribe([this] { Restart(); }));
}

const char* ResultScreens::Tint() const {
  bool isLost = _result->Value().Dialogue == ResultDialogue::LoseAndRetry;
  return isLost ? SharedWidgetId::RedTint : SharedWidgetId::DarkTint;
}

void ResultScreens::Show(const ResultData& result) {
  // Must come before the route: both Tint and the result widget read this property.
  _result->Set(result);
  _ctx.Screens->Route({.WidgetsIds = {Tint(), SharedWidgetId::QuitButton, SharedWidgetId::Results},
                       .Layer = 1,
                       .ShowCallbacks = {{SharedWidgetId::Results, OnBehalfOf(this, [this] { ShowDialogue(); })}}});
}

void ResultScreens::ShowDialogue() {
  auto* dialogue = Dialogues[size_t(_result->Value().Dialogue)];
  // WinLastTarget has no dialogue, so the player is asked about quitting instead.
  if (!dialogue) return _ctx.Actions->QuitConfirm->Execute();
  // AddLast keeps the tint and the result on the screen, with the dialogue after them.
  _ctx.Screens->Route({.WidgetsIds = {dialogue}, .Layer = 1, .MergeMode = StateMergeMode::AddLast});
}

void ResultScreens::Restart() {
  // With no result to hide, the callback below would have nothing to wait for.
  if (!_ctx.Screens->Shows(SharedWidgetId::Results)) return TryInvoke(_ctx.PlayAgain);
  _ctx.Screens->Route(
      {.WidgetsIds = {Tint()},
       .Layer = 1,
       .SortMode = StateSortMode::DontSort,
       .HideCallbacks = {{SharedWidgetId::Results, OnBehalfOf(this, [this] { TryInvoke(_ctx.PlayAgain); })}}});
}

}  // namespace minigames::frame
