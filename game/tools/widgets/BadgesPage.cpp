/*
 * Gives each small menu part something to do: a tap counts presents or switches a glow, the cross
 * steps through its three acts, and the timer starts over whenever it runs out. The counters live
 * in the page and last as long as it does.
 */
#include "game/tools/widgets/BadgesPage.h"

#include "game/content/sound/HoldSoundBank.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"
#include "game/ui/zorvik/screens/widgets/NotificationBlock.h"
#include "game/ui/zorvik/screens/widgets/TimerPlate.h"

namespace tools::widgets {

COMPONENT(BadgesPage)

void BadgesPage::Fields(engine::Fields& f) {
  f("Presents", Presents);
  f("Badges", Badges);
  f("Glowing", Glowing);
  f("Close", Close);
  f("Timer", Timer);
}

void BadgesPage::OnStart() {
  AddTo(this, content::HoldSoundBank("sounds/region-map"));
  AddTo(this, Presents->Button()->Clicked().Subscribe([this] {
    // Runs from 0 to 5, so the sixth tap gives 0 again.
    _presents = (_presents + 1) % 6;
    Badges->SetValue("", _presents);
  }));
  AddTo(this, Glowing->Button()->Clicked().Subscribe([this] {
    _isGlowing = !_isGlowing;
    Glowing->SetHighlight(_isGlowing);
  }));
  Close->SetCloseAction([this] { TurnClose(); });
  Close->Show();
  Timer->Init(std::chrono::minutes(5));
  AddTo(this, Timer->Elapsed().Subscribe([this] { Timer->Init(std::chrono::minutes(5)); }));
}

Task<> BadgesPage::TurnClose() {
  int turn = _turns++ % 3;
  if (turn == 0) Close->ToArrow();
  if (turn == 1) Close->ToCross();
  if (turn < 2) co_return;
  Close->Hide();
  co_await Delay(1.5f);
  // The page may have ended during the wait, so this is asked before its parts are touched again.
  if (!HasEnded()) Close->Show();
}

}  // namespace tools::widgets
