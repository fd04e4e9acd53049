/*
 * Shows a section's title and its number of missions. SetData finds the title key by the section's
 * name, localizes it and writes the count beside it.
 */
#include "game/town/missions/parts/MissionsUICellGroupView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/data/map/Meta.h"

namespace town::missions {

COMPONENT(MissionsUICellGroupView)

namespace {

const char* TitleKeyOf(const std::string& groupName) {
  constexpr std::pair<const char*, const char*> Titles[] = {
      {"special", "{@ui_quests_section_special}"},  {"completed", "{@ui_quests_section_completed}"},
      {"daily", "{@ui_quests_section_daily}"},      {"weekly", "{@ui_quests_section_weekly}"},
      {"service", "{@ui_quests_section_services}"}, {"tovnik", "{@ui_quests_section_tovnik}"},
  };
  for (auto [name, title] : Titles) {
    // HasTag takes a range of tags, so the single name is passed as a range of one. The first
    // match wins.
    if (data::HasTag({&groupName, 1}, name)) return title;
  }
  return "";
}

}  // namespace

void MissionsUICellGroupView::Fields(engine::Fields& f) {
  // The base class has fields of its own to register, which an override would otherwise leave out.
  ListCellView::Fields(f);
  f("Header", _header);
  f("Counter", _counter);
}

void MissionsUICellGroupView::SetData(const std::string& groupName, int count) {
  _header->SetText(Localize(TitleKeyOf(groupName)).ToString());
  _counter->SetText(std::to_string(count));
}

}  // namespace town::missions
