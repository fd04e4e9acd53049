#pragma once

#include "workshop/script/Script.h"

namespace workshop {

// The parts (`part NAME FIELD...`) and values (`let NAME VALUE`) that stand at the top level of some scripts, by their
// names. Of two with the same name the one that was added later counts.
class Library {
 public:
  void Add(std::shared_ptr<const Script> script);

  const Line* FindPart(const std::string& name) const;
  // In the order in which they are written.
  const std::vector<const Line*>& Values() const { return _values; }

  // The text of these lines and of all parts and values that they use: whatever they make stays the same as long as
  // this does.
  std::string Essence(std::span<const Line> lines) const;

 private:
  void AddEssence(const Line& line, std::set<const Line*>& seen, std::string& essence) const;

  std::vector<std::shared_ptr<const Script>> _scripts;
  std::unordered_map<std::string, const Line*> _parts;
  std::vector<const Line*> _values;
  std::unordered_multimap<std::string, const Line*> _valuesByName;
};

}  // namespace workshop
