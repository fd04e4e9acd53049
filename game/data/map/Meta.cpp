/*
 * Reads the descriptions of map items in the kind that their "type" names, and answers questions
 * about their tags. Both tag searches lower the letters first, but a district's type is found
 * within a tag, while HasTag compares whole tags.
 */
#include "game/data/map/Meta.h"

#include "engine/base/Utf8.h"
#include "engine/scene/Register.h"

namespace data {

namespace {

// Of two in one tag, the earlier one here counts.
constexpr std::pair<std::string_view, DistrictType> DistrictWords[] = {
    {"district_tovnik", DistrictType::Tovnik},
    {"district_transactions", DistrictType::Transactions},
    {"district_content", DistrictType::Content},
    {"district_centre", DistrictType::Centre},
};

// Works on code points, not bytes, so that letters outside ASCII are lowered too.
std::string LowerCaseTag(std::string_view tag) {
  auto letters = ToCodePoints(tag);
  for (auto& letter : letters) letter = ToLower(letter);
  return ToUtf8(letters);
}

}  // namespace

RECORD(Meta)

Ref<Meta> Meta::KindFor(const Json& data) {
  // Unlike MapItem::KindFor, this lets `BadData` for an unknown word through.
  return MakeKind<Meta, ImmovableMeta, PersonMeta, VehicleMeta, DistrictMeta>(data);
}

void Meta::Fields(engine::Fields& f) {
  f("type", Type, FieldOption::EnumByName);
  f("businessId", BusinessId);
  f("name", Name);
  f("description", Description);
  f("shortDescription", ShortDescription);
  f("partnerCategory", PartnerCategory, FieldOption::EnumByName);
  f("assetKey", AssetKey);
  f("canBeSold", CanBeSold);
  f("tags", Tags);
}

void ImmovableMeta::Fields(engine::Fields& f) {
  Meta::Fields(f);
  f("grid", Grid);
}

void DistrictMeta::Fields(engine::Fields& f) {
  Meta::Fields(f);
  f("grid", Grid);
}

DistrictType DistrictMeta::GetDistrictType() const {
  for (auto& tag : Tags) {
    // The words in the table are in lower case, so the tag must be as well:
    // "BIG_DISTRICT_TRANSACTIONS" then contains "district_transactions".
    std::string text = LowerCaseTag(tag);
    for (auto [word, type] : DistrictWords) {
      if (text.find(word) != text.npos) return type;
    }
  }
  return DistrictType::Tovnik;
}

bool HasTag(std::span<const std::string> tags, std::string_view check) {
  return std::ranges::find(tags, LowerCaseTag(check), LowerCaseTag) != tags.end();
}

}  // namespace data
