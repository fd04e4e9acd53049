/*
 * Fills a bubble with localized texts and one picture, and hides it when its button is pressed.
 */
#include "game/minigames/match3/tutorial/SimpleBubble.h"

#include "engine/scene/Register.h"
#include "game/core/localization/Localize.h"

namespace match3 {

COMPONENT(SimpleBubble)

void SimpleBubble::Fields(engine::Fields& f) {
  BaseBubble::Fields(f);
  f("ConfirmButton", ConfirmButton);
  f("LayoutTransforms", LayoutTransforms);
  f("Header", Header);
  f("Description", Description);
  f("ButtonText", ButtonText);
  f("ContextRoots", ContextRoots);
}

void SimpleBubble::OnEnable() {
  Bind(ConfirmButton, [this] { Hide(); });
}

void SimpleBubble::SetView(const BubbleData& data) {
  Header->SetText(Localize(data.Header).ToString());
  Description->SetText(Localize(data.Description).ToString());
  ButtonText->SetText(Localize(data.Button).ToString());
  // Counts from 0: of three pictures, index 1 shows the second. An index outside the list hides
  // them all.
  for (int i = 0; i < std::ssize(ContextRoots); ++i) ContextRoots[i]->SetActive(i == data.RootIdx);
}

void SimpleBubble::OnShowing() {
  // The texts differ in length from bubble to bubble, so sizes left from earlier ones wouldn't
  // fit.
  for (auto& layout : LayoutTransforms) layout->RebuildLayout();
}

}  // namespace match3
