/*
 * Runs short scripts from text to result and compares what came out as text. `Follow` parses a
 * script, hands it to a library and an interpreter, and notes the value and place of every `say`
 * that is called. The interpreter's tests are tables of scripts beside their expected values,
 * places or messages. The last test leaves the interpreter out and compares what a library writes
 * down for a line.
 */
#include "workshop/script/Interpreter.h"

#include <gmock/gmock.h>

namespace workshop {

namespace {

using engine::Vec3;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

// What the word `say` was given, and where it stood.
struct Said {
  std::vector<std::string> Values, Places;
};

Said Follow(std::string_view text) {
  auto script = std::make_shared<Script>(Script::Parse("hut.toy", text));
  Library library;
  library.Add(script);
  Said said;
  // `value` has no default and so must be given, while `size` falls back to 1. The error cases
  // rest on this.
  Word say{"say value size=1", [&](const Call& call) {
             // The number is thrown away. Asking for it is what makes `size=#FF0000` or `size=1/0`
             // fail.
             call.Number("size");
             said.Values.push_back(call["value"].ToJson().dump() + (call.Is("loud") ? "!" : ""));
             said.Places.push_back(Value(Vec3(call.Place[3])).ToJson().dump());
           }};
  // A copy, because the library points into the script's own lines, and erasing there would move
  // them. The parts are found through the library instead.
  auto lines = script->Lines;
  std::erase_if(lines, [](auto& line) { return line.Word == "part"; });
  Interpreter(library, {say}, "loud=no", 1).Run(lines);
  return said;
}

TEST(Interpreter, WorksOutFormulas) {
  // `8-2-1` would be 7 if it were grouped from the right. `-1%3` is 2, not -1, and item 4 of three
  // wraps round to item 1, so `.z` and `[4]` add up to 6+5.
  const std::pair<std::string, std::string> cases[] = {
      {"1+2*3-4/8", "6.5"},
      {"8-2-1", "5"},
      {"-1%3", "2"},
      {"(1,2)*2+(0,.5)", "[2,4.5]"},
      {"((0,0),(1,2))+(10,20)", "[[10,20],[11,22]]"},
      {"(4,5,6).z+(4,5,6)[4]", "11"},
      {"[1]", "[1]"},
      {"1<2&2<=1?7:8", "8"},
      {"none|3", "3"},
      {"\"Leg \"+2", "\"Leg 2\""},
      {"mix(#000000,#FF0000,1)==#FF0000", "true"},
      {"(1 +  // one\n  2)", "3"},
      {"arc(2,0,90,2)", "[[2,0],[0,2]]"},
  };
  for (auto& [formula, value] : cases) EXPECT_THAT(Follow("say " + formula).Values, ElementsAre(value)) << formula;
}

TEST(Interpreter, PlacesAndRepeatsLines) {
  // In the second case (0,1,0) is scaled to (0,2,0), tilted to (0,0,2), then turned to (2,0,0);
  // turning before tilting would end at (0,0,2). Rows are centred, while stacks begin at 0. `i`
  // counts copies from 0 and is known to both `if` and the place.
  const std::pair<std::string, std::vector<std::string>> cases[] = {
      {"group @1,2 turn=90\n  say 0 @0,0,3", {"[4,2,0]"}},
      {"group tilt=90 turn=90 scale=2\n  say 0 @0,1", {"[2,0,0]"}},
      {"say 0 row=2,1 stack=2,3", {"[-0.5,0,0]", "[0.5,0,0]", "[-0.5,3,0]", "[0.5,3,0]"}},
      {"say 0 @1,2,3 mirror=yes", {"[1,2,3]", "[-1,2,3]"}},
      {"say 0 @0,1 ring=4,2 if=i<2", {"[0,1,2]", "[2,1,0]"}},
      {"say 0 ring=2,1,180", {"[-1,0,0]", "[1,0,0]"}},
      {"say 0 @0,i rank=2,2", {"[0,0,-1]", "[0,1,1]"}},
      {"say 0 row=0,1", {}},
  };
  for (auto& [text, places] : cases) EXPECT_EQ(Follow(text).Places, places) << text;
}

// `tower 4` gets width 4/2. The lines below it run at `children`, 4 up, yet still see the outer
// `name`, not the one inside the part. `storey` and `loud` reach `flag` without being passed on.
TEST(Interpreter, PartsPlaceTheLinesBelowThemAndHandValuesDown) {
  Said said = Follow(R"(
part tower height width=height/2
  let name "inner"
  say width
  children @0,height storey=height
part flag
  say storey
let name "outer"
tower 4 loud=yes
  say name
  flag
for count 1,2
  if count==1
    say "one"
  else
    say i
)");
  EXPECT_THAT(said.Values, ElementsAre("2!", "\"outer\"!", "4!", "\"one\"", "1"));
  EXPECT_EQ(said.Places[1], "[0,4,0]");
}

TEST(Interpreter, AWrongLineIsToldWithItsFileAndField) {
  const std::pair<std::string, std::string> cases[] = {
      {"\nsya 1", "hut.toy:2: sya: there is no such shape or part"},
      {"say", "hut.toy:1: say: value: it is missing"},
      {"say Rde", "hut.toy:1: say: value: nothing is named 'Rde'"},
      {"say 1 sise=2", "say: sise: there is no such field; it has value, size"},
      {"say 1 2 3", "say: 3: there is no such field"},
      {"say 1 value=2", "say: value: it is given twice"},
      {"say 1 size=#FF0000", "say: size: expected a number, not \"#FF0000"},
      {"say 1 size=1/0", "say: size: expected a number"},
      {"say 1 @1,2,3,4", "say: at: expected up to three numbers"},
      {"say 1 row=-1,1", "say: row: expected a count"},
      {"say 1 size=(1+\n\n", "hut.toy:1: say: size: expected a value at the end"},
      {"say (1,\n2)\nsay sin(1,2)", "hut.toy:3: say: sin(1,2): 'sin' takes 1 values"},
      {"group\n    say 1", "hut.toy:2: say: it is indented too far"},
      {"say 1\nelse", "else: it stands alone, after an 'if'"},
      {"part hut\n  say Rde\nhut", "hut.toy:2: say: value: nothing is named 'Rde'\n  in 'hut' at hut.toy:3"},
      {"part hut\n  hut\nhut", "the part uses itself without end"},
  };
  for (auto& [text, message] : cases) {
    EXPECT_THAT([&] { Follow(text); }, ThrowsMessage<ScriptError>(HasSubstr(message))) << text;
  }
}

// `roof` leads to `tile`, to `B` and on to `A`, so a new `A` matters although `roof` doesn't name
// it. `C`, `door` and the remark are not reached.
TEST(Library, TheEssenceOfLinesChangesOnlyWithWhatTheyUse) {
  auto essence = [](std::string_view parts) {
    Library library;
    library.Add(std::make_shared<Script>(Script::Parse("shared.parts", parts)));
    return library.Essence(Script::Parse("hut.toy", "roof").Lines);
  };
  std::string usual = essence("let A 1\nlet B A\npart roof\n  tile\npart tile\n  say B");

  EXPECT_EQ(essence("// Shared.\nlet A 1\nlet B A\nlet C 2\npart door\npart roof\n  tile\npart tile\n  say B"), usual);
  EXPECT_NE(essence("let A 2\nlet B A\npart roof\n  tile\npart tile\n  say B"), usual);
  EXPECT_NE(essence("let A 1\nlet B A\npart roof\n  tile\npart tile\n  say B @1"), usual);
}

}  // namespace

}  // namespace workshop
