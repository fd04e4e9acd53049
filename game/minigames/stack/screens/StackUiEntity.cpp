/*
 * Puts the widgets of the stack game on the shell's screens and ties them to the score, the level
 * and the game's state. The constructor registers each widget under its id, then subscribes to
 * what changes during play: the level sets the pages of the help, an active boost brings its clock
 * in and out, and a reached score brings the button for leaving. The handlers for the boost and
 * the reached score first ask whether the state is Gameplay, so changes before or after play leave
 * the screen alone. The subscriptions belong to this object and end with it.
 */
#include "game/minigames/stack/screens/StackUiEntity.h"

#include "engine/particles/CanvasParticles.h"
#include "game/minigames/frame/widgets/ButtonWidget.h"
#include "game/minigames/stack/screens/Signs.h"

namespace minigames::stack {

using frame::GameState;

StackUiEntity::StackUiEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& screens = *_ctx.Shell->Screens();
  screens.Add<ScoreWidget>(StackWidgetId::Score, "minigames/stack/screens/Score", _ctx.Score, _ctx.Level,
                           _ctx.Shell->State());
  screens.Add<frame::SimpleWidget<PressStartWidgetView>>(StackWidgetId::PressStart,
                                                         "minigames/stack/screens/PressStart");
  screens.Add<BoostWidget>(StackWidgetId::Boost, "minigames/stack/screens/Boost", _ctx.Score);
  // Made before the hint widget, which is fed from its Now.
  auto signs = AddTo(this, New<Signs>({_ctx.Shell->State(), _ctx.Score, _ctx.Variables, _ctx.BlockDropped}));
  screens.Add<frame::HintWidget>(StackWidgetId::Sign, "minigames/stack/screens/Sign", signs->Now);
  screens.Add<frame::ButtonWidget>(StackWidgetId::Done, "minigames/stack/screens/Done", _ctx.Shell->Actions()->Quit);
  AddTo(this, _ctx.Level->Subscribe(
                  [this](const StackLevel& level) { _ctx.Shell->Help()->UpdateOnboards(OnboardsOf(level)); }));
  AddTo(this, _ctx.Score->BoostActive->Changes().Subscribe([this](bool isActive) {
    if (_ctx.Shell->State()->Value() != GameState::Gameplay) return;
    // Adds or takes away just this one widget, so what else is on the screen stays.
    _ctx.Shell->Screens()->Route(
        {.WidgetsIds = {StackWidgetId::Boost},
         .MergeMode = isActive ? frame::StateMergeMode::AddFirst : frame::StateMergeMode::Subtract});
  }));
  AddTo(this, _ctx.Score->ScoreReached->Changes().Subscribe([this](bool isReached) {
    if (!isReached || _ctx.Shell->State()->Value() != GameState::Gameplay) return;
    // It lies over the button for leaving, which looks as if the level could still be lost.
    _ctx.Shell->Screens()->Route({.WidgetsIds = {StackWidgetId::Done}, .MergeMode = frame::StateMergeMode::AddLast});
  }));
  AddSky();
}

// The order is that of the checks here, whatever the order of ExtraBlocks. A level with bonus
// blocks and wind, but no smelly ones, gives Basics, Boost, Wind.
std::vector<std::string> StackUiEntity::OnboardsOf(const StackLevel& level) {
  std::vector<std::string> pages{"Basics"};
  if (level.ExtraBlocks.contains(BlockType::Bonus)) pages.push_back("Boost");
  if (level.ExtraBlocks.contains(BlockType::Stinky)) pages.push_back("Stinky");
  if (level.Wind) pages.push_back("Wind");
  return pages;
}

void StackUiEntity::AddSky() {
  auto& sky = _ctx.Shell->Screens()->SkyCanvas()->GetTransform();
  // Both views go under the same transform, and the town goes first so that the confetti lies
  // above it.
  AddTo(this, content::AsTemplateContent(_ctx.GameProvider->TownView, &sky))->Get();
  auto confetti = AddTo(this, content::AsTemplateContent(_ctx.GameProvider->ConfettiVfxView, &sky))->Get();
  AddTo(this, _ctx.Score->ScoreReached->Subscribe([this, confetti](bool isReached) {
    if (!isReached || _ctx.Shell->State()->Value() != GameState::Gameplay) return;
    auto& shoots = confetti->GetTransform();
    // Each direct child of the confetti's root has to carry a CanvasParticles, as the component is
    // used without a check.
    for (int i = 0; i < shoots.ChildCount(); ++i) shoots.Child(i).Owner().GetComponent<CanvasParticles>()->Play();
  }));
}

}  // namespace minigames::stack
