/*
 * Turns two buttons into inputs of a vector animation: one fires a trigger, the other flips a flag
 * that the page keeps for itself.
 */
#include "game/tools/widgets/media/PigeonPage.h"

#include "engine/scene/Register.h"
#include "engine/vector/VectorAnimationWidget.h"
#include "game/tools/widgets/Catalog.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(PigeonPage)

void PigeonPage::Fields(engine::Fields& f) {
  f("Pigeon", Pigeon);
  f("Feed", Feed);
  f("Sleep", Sleep);
  f("SleepLabel", SleepLabel);
}

void PigeonPage::OnStart() {
  AddTo(this, Feed->Clicked().Subscribe([this] { Pigeon->Fire("peck"); }));
  AddTo(this, Sleep->Clicked().Subscribe([this] { SwitchSleep(); }));
  // The label is made of translated words, so a new language has to write it again.
  AddTo(this, LanguageOf(this).Subscribe([this] { ShowLabel(); }));
}

void PigeonPage::SwitchSleep() {
  _isAsleep = !_isAsleep;
  Pigeon->SetBool("sleep", _isAsleep);
  ShowLabel();
}

void PigeonPage::ShowLabel() {
  // Names what the next tap will do, not how the pigeon is now.
  ShowWords(SleepLabel, _isAsleep ? "{@widgets_pigeon_wake}" : "{@widgets_pigeon_sleep}");
}

}  // namespace tools::widgets
