/*
 * Reads JSON files that people write and turns mistakes in them into messages that name the file
 * and the place. DataFile finds and parses a file; DataFileReader fills records from its data,
 * looking up theme values in Resolve and assets in ReadReference. Bad data inside a record ends in
 * Report rather than in an exception for the caller of Read.
 */
#include "engine/assets/DataFile.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Theme.h"
#include "engine/base/Log.h"
#include "engine/data/PlainField.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"

namespace engine {

std::optional<DataFile> DataFile::Find(std::string_view name) {
  auto path = The<Assets>().FindFile(fmt::format("{}.json", name));
  return path ? std::optional(Read(*path)) : std::nullopt;
}

DataFile DataFile::Read(const std::filesystem::path& path) {
  auto insideGame = path.lexically_relative(GameFolder());
  // The relative path of a file outside the game's folder begins with "..", so the full path is
  // shown instead.
  std::string shownPath = *insideGame.begin() == ".." ? path : insideGame;
  auto warn = [&](const std::string& key) {
    Log::Error("{}: '{}' stands twice in one object, and only the last one counts", shownPath, key);
  };
  try {
    return DataFile{shownPath, ParseJson(ReadFile(path), warn)};
  } catch (const BadData& failure) {
    throw BadData(fmt::format("{}: {}", shownPath, failure.what()));
  }
}

void DataFileReader::Read(void* record, FieldTeller teller, const Json& data) {
  try {
    ReadFields(record, teller, data, *this);
  } catch (const BadData& failure) {
    Report(failure.what());
  }
}

void DataFileReader::ReadReference(void* reference, const ReferenceType& type, const Json& data) {
  auto& target = type.GetTarget();
  if (!data.is_string()) ThrowExpected(fmt::format("the key of a {}", ShortTypeName(*target.Info)), data);
  try {
    type.Set(reference, The<Assets>().Load(target, data.get_ref<const std::string&>()).Get());
  } catch (const std::exception& failure) {
    // Such as a broken picture: only this field goes without it.
    throw BadData(failure.what());
  }
}

const Json& DataFileReader::Resolve(const Json& data) {
  if (!data.is_string()) return data;
  std::string_view text = data.get_ref<const std::string&>();
  if (!text.starts_with('$')) return data;
  // "$$5" stands for the plain text "$5". The result is a reference, so the text is kept in a
  // member, where it lasts only until the next such value.
  if (text.starts_with("$$")) return _plainText = text.substr(1);
  return The<Theme>().Find(text.substr(1));
}

void DataFileReader::Report(std::string_view what) const {
  std::string place = Place(), subject = Subject();
  // The subject "Oak: Sprite" and the place "Color" become "Oak: Sprite.Color".
  if (!subject.empty()) place = place.empty() ? subject : fmt::format("{}.{}", subject, place);
  Log::Error("{}: {}{}{}", _path, place, place.empty() ? "" : ": ", what);
}

}  // namespace engine
