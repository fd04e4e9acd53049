/*
 * Makes a card for every flag of every rig. A click shows that flag's rig, hides the others and
 * raises the flag by its index in Flags().
 */
#include "game/tools/widgets/RigsPage.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(RigsPage)

void RigsPage::Fields(engine::Fields& f) {
  f("Rigs", Rigs);
  f("Card", Card);
}

void RigsPage::OnStart() {
  for (auto& rig : Rigs) {
    auto names = rig->Flags();
    for (int flag = 0; flag < int(names.size()); ++flag) {
      auto card = Instantiate(Card, &GetRect());
      card->Title->SetText(names[flag]);
      AddTo(this, card->Button->Clicked().Subscribe([this, rig, flag] {
        // Comes first, since the rig may still be switched off.
        ShowOnly(rig);
        rig->Raise(flag);
      }));
    }
  }
  // Needs at least one rig; at() throws otherwise.
  ShowOnly(Rigs.at(0));
}

void RigsPage::ShowOnly(const Ref<Rig>& chosen) {
  for (auto& rig : Rigs) rig->Owner().SetActive(rig == chosen);
}

}  // namespace tools::widgets
