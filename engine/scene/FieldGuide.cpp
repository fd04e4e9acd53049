/*
 * Writes the guide to what data may say by making a sample of each component and record whose name
 * matches, and having it tell its fields to a visitor that turns them into text. Components come
 * from the register of kinds, records from the list that NoteRecord fills. No data is read, so the
 * values shown are those of a freshly made object.
 */
#include "engine/scene/FieldGuide.h"

#include <boost/algorithm/string/predicate.hpp>

#include "engine/data/Fields.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

// Deeper ones have a line of their own where they are a type that has a name in data.
constexpr int LevelsShown = 3;

std::vector<const Target*>& KnownRecords() {
  static std::vector<const Target*> records;
  return records;
}

// Nothing of a record with several kinds, which needs data to tell them apart.
Ref<Object> MakeSample(const Target& record) {
  try {
    return record.Make(Json::object());
  } catch (const BadData&) {
    return nullptr;
  }
}

class FieldsInWords final : public Fields {
 public:
  std::string Text;

 private:
  void Visit(std::string_view name, void* field, const FieldType& type, FieldOption) override {
    Text += fmt::format("  {}: {}\n", name, ToText(type.Example(field, LevelsShown)));
  }
  // Notes the action and answers that data has no value for it.
  const Json* ValueFor(std::string_view action) override {
    Text += fmt::format("  does {}\n", action);
    return nullptr;
  }
};

}  // namespace

void NoteRecord(const Target& target) { KnownRecords().push_back(&target); }

std::string DescribeFields(std::string_view word) {
  std::map<std::string, std::string> all;
  auto isMeant = [&](std::string_view name) { return boost::algorithm::icontains(name, word); };
  for (auto name : ComponentType::Names()) {
    if (!isMeant(name)) continue;
    // A fresh object for each kind, so that no component meets another one's sample.
    auto object = New<SceneObject>();
    auto component = object->AddComponent(*ComponentType::Find(name));
    FieldsInWords fields;
    component->Fields(fields);
    all.emplace(name, std::move(fields.Text));
  }
  for (auto* record : KnownRecords()) {
    std::string name = NameInData(*record->Info);
    if (!isMeant(name)) continue;
    auto sample = MakeSample(*record);
    if (!sample) continue;
    FieldsInWords fields;
    record->Teller(record->Cast(sample.Get()), fields);
    all.emplace(std::move(name), std::move(fields.Text));
  }
  std::string guide;
  // The map sorts by name, components and records together. Where both share a name, the component
  // stays, because emplace does not replace.
  for (auto& [name, fields] : all) guide += fmt::format("{}\n{}\n", name, fields);
  return guide;
}

}  // namespace engine
