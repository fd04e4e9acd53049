/*
 * Makes one features entity from Config, ties it to the page, and asks it for its widget at the
 * start and again at each click of Open.
 */
#include "game/tools/widgets/TogglesPage.h"

#include "engine/scene/Register.h"
#include "game/config/features/FeaturesEntity.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(TogglesPage)

void TogglesPage::Fields(engine::Fields& f) {
  f("Config", Config);
  f("Open", Open);
}

void TogglesPage::OnStart() {
  auto features = AddTo(this, New<config::FeaturesEntity>({.Config = Config}));
  AddTo(this, Open->Clicked().Subscribe([features] { features->ShowWidget(); }));
  features->ShowWidget();
}

}  // namespace tools::widgets
