/*
 * A single index decides which phrase is visible, which one is fitted on every late update and
 * where the list stands. Phrases needs an entry even before the first click.
 */
#include "game/tools/widgets/OlderTown.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/core/legacy-ui/ClickButton.h"
#include "game/core/legacy-ui/ScrollPositionHelper.h"
#include "game/core/legacy-ui/TextFitters.h"
#include "game/core/legacy-ui/UIFxEmitter.h"

namespace tools::widgets {

COMPONENT(OlderTown)

void OlderTown::Fields(engine::Fields& f) {
  f("Phrases", Phrases);
  f("Next", Next);
  f("List", List);
  f("Sparks", Sparks);
}

void OlderTown::OnAwake() {
  AddTo(this, Next->Clicked().Subscribe([this] { ShowNext(); }));
}

// Another language may make the text longer.
void OlderTown::OnLateUpdate() { Phrases[_phrase]->Fit(); }

void OlderTown::ShowNext() {
  // Hidden before the index moves, as nothing else remembers the old phrase. After the last one,
  // phrase and list return to 0.
  Phrases[_phrase]->Owner().SetActive(false);
  _phrase = (_phrase + 1) % Phrases.size();
  Phrases[_phrase]->Owner().SetActive(true);
  List->SetPosition(int(_phrase));
  Sparks->EmitFx();
}

}  // namespace tools::widgets
