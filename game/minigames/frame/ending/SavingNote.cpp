/*
 * Follows the latest report of a win and shows the note that fits its outcome. It listens only
 * while enabled.
 */
#include "game/minigames/frame/ending/SavingNote.h"

#include "engine/scene/Register.h"
#include "game/api/minigames/WinReports.h"

namespace minigames::frame {

COMPONENT(SavingNote)

void SavingNote::Fields(engine::Fields& f) {
  f("Pending", Pending);
  f("Saved", Saved);
  f("Refused", Refused);
}

void SavingNote::OnEnable() {
  using Outcome = api::WinReports::Outcome;
  AddUntilDisabled(The<api::WinReports>().Latest->Subscribe([this](Outcome outcome) {
    // All three are set at each outcome, so the note before it goes away by itself.
    Pending->SetActive(outcome == Outcome::Pending);
    Saved->SetActive(outcome == Outcome::Saved);
    Refused->SetActive(outcome == Outcome::Refused);
  }));
}

}  // namespace minigames::frame
