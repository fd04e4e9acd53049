/*
 * Indexes the top-level parts and values of scripts by name and writes out what given lines depend
 * on. The indexes point into the scripts' lines, so the scripts are kept alongside them. `Essence`
 * follows words to parts and names in fields to values, through one shared set of seen lines.
 */
#include "workshop/script/Library.h"

namespace workshop {

namespace {

// `B+A2` gives `B`, `A2`. Words inside quotes come too, which can only add to an essence. A last
// empty name matches nothing.
std::vector<std::string> NamesIn(std::string_view text) {
  std::vector<std::string> names(1);
  for (unsigned char c : text) {
    if (std::isalnum(c)) {
      names.back() += c;
    } else if (!names.back().empty()) {
      names.emplace_back();
    }
  }
  return names;
}

}  // namespace

void Library::Add(std::shared_ptr<const Script> script) {
  for (auto& line : script->Lines) {
    if (line.Word == "part") _parts[line.Subject()] = &line;
    if (line.Word != "let") continue;
    _values.push_back(&line);
    _valuesByName.emplace(line.Subject(), &line);
  }
  _scripts.push_back(std::move(script));
}

const Line* Library::FindPart(const std::string& name) const {
  auto found = _parts.find(name);
  return found == _parts.end() ? nullptr : found->second;
}

std::string Library::Essence(std::span<const Line> lines) const {
  std::string essence;
  std::set<const Line*> seen;
  for (auto& line : lines) AddEssence(line, seen, essence);
  return essence;
}

void Library::AddEssence(const Line& line, std::set<const Line*>& seen, std::string& essence) const {
  // Ends the walk for parts that use themselves, and writes a line once however often it is used.
  if (!seen.insert(&line).second) return;
  essence += "(" + line.Word;
  for (auto& field : line.Fields) {
    essence += " " + field.Name + "=" + field.Text;
    for (auto& name : NamesIn(field.Text)) {
      auto [first, end] = _valuesByName.equal_range(name);
      for (; first != end; ++first) AddEssence(*first->second, seen, essence);
    }
  }
  if (const Line* part = FindPart(line.Word)) AddEssence(*part, seen, essence);
  for (auto& child : line.Children) AddEssence(child, seen, essence);
  essence += ")";
}

}  // namespace workshop
