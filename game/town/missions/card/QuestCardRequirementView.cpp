/*
 * Shows the level a mission requires inside a localized sentence, split into the text before the
 * level, the level itself and the text after it. The sentence depends on the mission's category,
 * with a common one for categories that have no partner.
 */
#include "game/town/missions/card/QuestCardRequirementView.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/town/missions/records/PartnerNames.h"

namespace town::missions {

COMPONENT(QuestCardRequirementView)

void QuestCardRequirementView::Fields(engine::Fields& f) {
  f("Layout", _layout);
  f("Text1", _text1);
  f("LevelText", _levelText);
  f("Text2", _text2);
}

void QuestCardRequirementView::SetRequirement(std::string_view category, std::optional<int> requiredLevel) {
  _layout->SetActive(requiredLevel > 0);
  // An empty optional compares as less than 0, so it leaves here too and is never dereferenced
  // below.
  if (!_layout->IsActive()) return;
  auto* partner = PartnerNames::Find(category);
  auto [before, after] = ParseText(partner ? partner->OpensAtKey() : "{@ui_quests_tovnik_opens_at}");
  // Plain spaces at the ends of a text take no room.
  _text1->SetText(boost::replace_all_copy(before, " ", "\u00A0"));
  _levelText->SetText(std::to_string(*requiredLevel));
  _text2->SetText(boost::replace_all_copy(after, " ", "\u00A0"));
}

std::pair<std::string, std::string> QuestCardRequirementView::ParseText(const std::string& rawText) {
  constexpr std::string_view LevelTag = "$LEVEL";
  std::string text = Localize(rawText);
  size_t at = text.find(LevelTag);
  // "Opens at $LEVEL!" gives "Opens at " and "!". With no tag, or with two, both parts are empty
  // and the line shows the bare number.
  if (at == text.npos || at != text.rfind(LevelTag)) return {};
  return {text.substr(0, at), text.substr(at + LevelTag.size())};
}

}  // namespace town::missions
