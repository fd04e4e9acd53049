/*
 * Passes clicks on to a command, and has the button's object active only while the stored
 * UnlockedSongNumber is at least 80. Construction only subscribes; the number is read anew
 * whenever songChosen fires.
 */
#include "game/minigames/rhythm/screens/ToMainMenuButton.h"

#include "game/minigames/rhythm/rules/PreferenceNames.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::rhythm {

ToMainMenuButton::ToMainMenuButton(Ref<frame::ButtonWidgetView> view, const Ref<Command<>>& onClick,
                                   const Observable<>& songChosen)
    : SimpleWidget(std::move(view)) {
  AddTo(this, songChosen.Subscribe([this] { CheckActive(); }));
  AddTo(this, _view->Button->Clicked().Subscribe([onClick] { onClick->Execute(); }));
}

void ToMainMenuButton::CheckActive() {
  constexpr int Enough = 80;
  _view->Button->Owner().SetActive(PreferenceNames::UnlockedSongNumber.Get() >= Enough);
}

}  // namespace minigames::rhythm
