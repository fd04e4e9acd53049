#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// Small things that the game remembers from one run to the next, each a text or a number under a key.
//
// Changes count at once. They reach the disk shortly after, with `Save`, and when the game ends; a crash at any moment
// leaves either the old state or the new one. Games that run beside each other keep what each has changed, and hear
// nothing of the other's.
class Preferences final : public Module {
 public:
  Preferences();
  ~Preferences() override;

  bool Has(std::string_view key) const;

  // What is stored under the key; the default when there is nothing, or something of another kind.
  std::string Text(std::string_view key, std::string_view byDefault = "") const;
  int Int(std::string_view key, int byDefault = 0) const;
  float Float(std::string_view key, float byDefault = 0) const;

  void Set(std::string_view key, std::string text) { Store(key, std::move(text)); }
  void Set(std::string_view key, int number) { Store(key, number); }
  void Set(std::string_view key, float number) { Store(key, number); }
  void Remove(std::string_view key);

  void Save();

 private:
  using Value = std::variant<std::string, int, float>;

  template <class T>
  const T* Find(std::string_view key) const;
  void Store(std::string_view key, Value value);
  void MarkChanged(std::string_view key);
  void Load();
  void SaveInTime();
  std::string TextToSave() const;

  const std::filesystem::path _path;
  std::map<std::string, Value, std::less<>> _values;
  // Since they were saved last.
  std::set<std::string, std::less<>> _changed;
  // When the changes have waited long enough, in real time; nothing when there are none.
  std::optional<double> _saveAt;
};

}  // namespace engine
