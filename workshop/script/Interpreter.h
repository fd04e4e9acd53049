#pragma once

#include "workshop/script/Call.h"
#include "workshop/script/Library.h"

namespace workshop {

// Goes through lines: works out their fields, places and repeats them, unfolds parts, and calls the words that it was
// taught. It knows `part`, `children`, `let`, `group`, `for`, `if` and `else` itself.
class Interpreter {
 public:
  // `styles` declares the fields that may stand on any line and hold for all below it: "glow=none detail=1".
  Interpreter(const Library& library, std::vector<Word> words, std::string_view styles, uint32_t seed);

  // Throws `ScriptError`.
  void Run(std::span<const Line> lines);

 private:
  struct Taught {
    Line Declaration;
    std::function<void(const Call&)> Run;
  };

  // Where the interpreter is.
  struct Spot {
    const Scope* Written;
    const Scope* HandedDown;
    engine::Mat4 Place;
    // The line that called the part we are in, and where that is written.
    const Line* Caller = nullptr;
    const Spot* CallerSpot = nullptr;
    int Depth = 0;
  };

  using NamedValues = std::vector<std::pair<std::string_view, Value>>;

  Surroundings Around(const Spot& spot) { return {*spot.Written, *spot.HandedDown, _luck}; }
  Value Only(const Line& line, size_t position, const Spot& spot);
  bool IsCommon(std::string_view field) const;

  void RunBlock(std::span<const Line> lines, Spot spot);
  void RunCopies(const Line& line, const Spot& spot);
  void RunOnce(const Line& line, const Spot& spot);
  void RunFor(const Line& line, const Spot& spot);
  void RunChildrenOfCaller(const Line& line, const Spot& spot);
  void RunPart(const Line& line, const Line& part, const Spot& spot);
  void RunWord(const Line& line, const Taught& word, const Spot& spot);
  Scope Bind(const Line& line, std::span<const Line::Field> declared, const Spot& spot, NamedValues* others = nullptr);

  const Library& _library;
  std::unordered_map<std::string, Taught> _words;
  Line _styles;
  Scope _shared;
  engine::Random _luck;
};

}  // namespace workshop
