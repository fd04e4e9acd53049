#include "game/minigames/frame/ending/SavingNote.h"

#include "engine/scene/Register.h"
#include "game/api/minigames/WinReports.h"

namespace minigames::frame {

COMPONENT(SavingNote)

void SavingNote::Fields(engine::Fields& f) {
  f("Pending", Pending);
  f("Saved", Saved);
}

void SavingNote::OnEnable() {
  AddUntilDisabled(The<api::WinReports>().HasLastArrived->Subscribe([this](bool isSaved) {
    Pending->SetActive(!isSaved);
    Saved->SetActive(isSaved);
  }));
}

}  // namespace minigames::frame
