/*
 * Each click asks the serving backend for the chosen request and shows the result, or a dash for
 * none. Asking uses up an answer, so the next click may show another.
 */
#include "game/tools/backend/CannedAnswersPage.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/tools/backend/FakeBackend.h"
#include "game/tools/controls/Dropdown.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

COMPONENT(CannedAnswersPage)

void CannedAnswersPage::Fields(engine::Fields& f) {
  f("Request", Request);
  f("Ask", Ask);
  f("Answer", Answer);
}

void CannedAnswersPage::OnStart() {
  AddTo(this, Ask->Clicked().Subscribe(
                  [this] { Answer->SetText(FakeBackend::GetResponse(Request->Chosen()).value_or("—")); }));
}

}  // namespace tools
