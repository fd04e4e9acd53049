#pragma once

#include "engine/data/FieldType.h"
#include "workshop/script/Formula.h"

namespace workshop {

// Something is wrong in a script. The text begins with the file and the line.
class ScriptError : public engine::Failure {
 public:
  using Failure::Failure;
};

// A word, its fields, and the lines that are indented below it: `box 1,2,1 Red @0,1,0 turn=45`.
struct Line {
  struct Field {
    // Empty for one that is known by its position.
    std::string Name;
    std::string Text;
    workshop::Formula Formula;
  };

  // As messages show it: "content/models/buildings/bakery.model:7".
  std::string Place;
  std::string Word;
  std::vector<Field> Fields;
  std::vector<Line> Children;

  const Field* Find(std::string_view name) const;
  // The text of the first field, for words that give something a name.
  const std::string& Subject() const;

  [[noreturn]] void Refuse(std::string_view field, std::string_view what) const;
};

// A file of lines.
struct Script {
  std::string Path;
  std::vector<Line> Lines;

  // Throws `ScriptError`.
  static Script Parse(std::string path, std::string_view text);
};

}  // namespace workshop
