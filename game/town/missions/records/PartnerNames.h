#pragma once

namespace town::missions {

// The category of the town's own missions. It is no partner.
constexpr std::string_view GlintraCategory = "GLINTRA";

// The words by which the keys of a partner's texts name them.
struct PartnerNames {
  // Nothing for a category that is no partner.
  static const PartnerNames* Find(std::string_view category);
  static bool IsValid(std::string_view category) { return Find(category); }

  std::string TitleKey() const { return fmt::format("{{@ui_quests_category_to_text_{}}}", InTitle); }
  std::string AppKey() const { return fmt::format("{{@ui_serv_goto_{}_app}}", InApp); }
  std::string BuildingKey() const { return fmt::format("{{@ui_quests_{}_service}}", InBuilding); }
  std::string OpensAtKey() const { return fmt::format("{{@ui_quests_{}_opens_at}}", InOpensAt); }

  std::string_view Category, InTitle, InApp, InBuilding, InOpensAt;
};

}  // namespace town::missions
