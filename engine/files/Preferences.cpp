/*
 * Holds the preferences in memory and merges them into a JSON file that other games may write too.
 * The constructor loads the file and has `SaveInTime` called in each frame. `Store` and `Remove`
 * change the values and pass the key to `MarkChanged`, which sets the time for saving. `Save` then
 * writes the changed keys over what the file holds by now, and runs once more from the destructor.
 */
#include "engine/files/Preferences.h"

#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"

namespace engine {

namespace {

// Changes mostly come in groups, which are then written together.
constexpr double SecondsUntilSaved = 1;
// Keeps a lasting failure from being tried and logged in every frame.
constexpr double SecondsUntilTriedAgain = 60;

// Not an object when there is anything wrong with the file.
nlohmann::json ReadObject(const std::filesystem::path& path) {
  // With `false`, the parser answers a discarded value for bad text instead of throwing. A file
  // that can't be read gives null.
  try {
    return nlohmann::json::parse(ReadFile(path), nullptr, false);
  } catch (const FileFailure& failure) {
    Log::Error("{}", failure.what());
    return {};
  }
}

// A double holds every `int` and `float` exactly, so the comparison is exact at the limits.
// `lowest` is needed because `min` of a float is its smallest positive value.
template <class T>
bool FitsInto(const nlohmann::json& number) {
  return number.get<double>() >= std::numeric_limits<T>::lowest() &&
         number.get<double>() <= std::numeric_limits<T>::max();
}

}  // namespace

Preferences::Preferences() : _path(The<PersistentData>().PathOf("preferences.json")) {
  Load();
  The<FrameLoop>().Always(FramePhase::CleanUp, [this] { SaveInTime(); });
}

Preferences::~Preferences() { Save(); }

bool Preferences::Has(std::string_view key) const { return _values.contains(key); }

std::string Preferences::Text(std::string_view key, std::string_view byDefault) const {
  auto* text = Find<std::string>(key);
  return text ? *text : std::string(byDefault);
}

int Preferences::Int(std::string_view key, int byDefault) const {
  auto* number = Find<int>(key);
  return number ? *number : byDefault;
}

float Preferences::Float(std::string_view key, float byDefault) const {
  auto* number = Find<float>(key);
  return number ? *number : byDefault;
}

// Null for a missing key and also for a value of another kind; an `int` is not converted to a
// `float`.
template <class T>
const T* Preferences::Find(std::string_view key) const {
  auto found = _values.find(key);
  return found == _values.end() ? nullptr : std::get_if<T>(&found->second);
}

void Preferences::Store(std::string_view key, Value value) {
  // JSON has no NaN or infinity. They would be written as null and dropped when loaded.
  if (auto* number = std::get_if<float>(&value); number && !std::isfinite(*number)) {
    return Log::Error("The preference '{}' can't be {}", key, *number);
  }
  auto found = _values.find(key);
  // The kind counts too: 1 and 1.0f are different values here.
  if (found != _values.end() && found->second == value) return;
  _values.insert_or_assign(std::string(key), std::move(value));
  MarkChanged(key);
}

void Preferences::Remove(std::string_view key) {
  auto found = _values.find(key);
  if (found == _values.end()) return;
  _values.erase(found);
  MarkChanged(key);
}

void Preferences::MarkChanged(std::string_view key) {
  _changed.emplace(key);
  // Only the first change sets the time, so steady changes can't put off saving: those at 10.0 and
  // 10.9 are both written at 11.0.
  if (!_saveAt) _saveAt = The<Clock>().RealTime() + SecondsUntilSaved;
}

void Preferences::SaveInTime() {
  if (_saveAt && The<Clock>().RealTime() >= *_saveAt) Save();
}

void Preferences::Save() {
  // Does nothing unless a change is waiting. After a failure the time is set again and `_changed`
  // stays, so the next try writes the same keys.
  if (!std::exchange(_saveAt, {})) return;

  try {
    // The text is made inside `WriteFile`, so that no other game's change gets lost between
    // reading the file and replacing it.
    WriteFile(_path, [this] { return TextToSave(); });
    _changed.clear();
  } catch (const FileFailure& failure) {
    Log::Error("Preferences are not saved. {}", failure.what());
    _saveAt = The<Clock>().RealTime() + SecondsUntilTriedAgain;
  }
}

// Another game may have written since, and what only that has changed stays.
std::string Preferences::TextToSave() const {
  std::error_code error;
  auto json = std::filesystem::exists(_path, error) ? ReadObject(_path) : nlohmann::json();
  // With no usable file there is nothing to merge with, so all values are written and not just the
  // changed ones.
  bool isLost = !json.is_object();
  if (isLost) json = nlohmann::json::object();
  // A removed key is in `_changed` but not in `_values`, so it is erased here and not put back
  // below.
  for (auto& key : _changed) json.erase(key);
  for (auto& [key, value] : _values) {
    if (isLost || _changed.contains(key)) std::visit([&](auto& known) { json[key] = known; }, value);
  }
  // `replace` puts a substitute for invalid UTF-8, where the default would throw something that
  // `Save` doesn't catch.
  return json.dump(1, ' ', false, nlohmann::json::error_handler_t::replace);
}

void Preferences::Load() {
  std::error_code error;
  if (!std::filesystem::exists(_path, error)) return;

  auto json = ReadObject(_path);
  if (!json.is_object()) {
    auto aside = _path;
    aside += ".broken";
    std::filesystem::rename(_path, aside, error);
    Log::Error("Preferences start anew, since the file was broken. It is now {}", aside.native());
    return;
  }
  for (auto& [key, value] : json.items()) {
    if (value.is_string()) _values.emplace(key, value.get<std::string>());
    if (value.is_number_integer() && FitsInto<int>(value)) _values.emplace(key, value.get<int>());
    if (value.is_number_float() && FitsInto<float>(value)) _values.emplace(key, value.get<float>());
    // None of the three kinds fitted. The key is marked without setting `_saveAt`, so it leaves
    // the file only with the next save that another change brings about.
    if (Has(key)) continue;
    Log::Error("The preference '{}' is dropped, since it is neither a text nor a usable number", key);
    _changed.insert(key);
  }
}

}  // namespace engine
