#pragma once

namespace minigames::match3earlier {

// Level files of a test's own, which the game reads in place of its others: one level in each of the two lists.
class TestLevels {
 public:
  TestLevels();

  // Again, in a game that was started anew.
  void Use() const;

  bool Has(const std::string& key) const { return std::filesystem::exists(PathOf(key)); }
  std::string Read(const std::string& key) const;
  // As somebody else would, some time later.
  void Write(const std::string& key, std::string_view text) const;

 private:
  std::filesystem::path PathOf(const std::string& key) const { return _folder / (key + ".json"); }

  std::filesystem::path _folder;
};

}  // namespace minigames::match3earlier
