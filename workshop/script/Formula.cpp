/*
 * Turns the text of a field into a function that can be worked out many times in different
 * surroundings. The parser goes down from lists through choices, operators and signs to single
 * values, and each step takes its part off the front of the remaining text and returns a closure
 * over the parts below it. Syntax, function names and counts of arguments are checked while
 * parsing. Other names are looked up only when the formula is worked out, as their values may
 * differ each time.
 */
#include "workshop/script/Formula.h"

#include <charconv>

#include "engine/data/FieldType.h"
#include "workshop/script/Functions.h"

namespace workshop {

using namespace engine;

namespace {

// Lists are worked out item by item, and a single value goes with each item.
template <class Operation>
Value ItemByItem(const Value& a, const Value& b) {
  if (!a.IsList() && !b.IsList()) return Value(Operation()(a.Number(), b.Number()));
  size_t count = (a.IsList() ? a : b).Items().size();
  bool isMatched = a.IsList() && b.IsList() && b.Items().size() == count;
  // A list of lists with a flat list takes the flat one whole for each item, even where the
  // lengths match: `[[1,2],[3,4]] * [10,100]` gives `[[10,200],[30,400]]`. That scales each point
  // of an outline by the same pair.
  bool holdsLists = count > 0 && a.Items().front().IsList() && !b.Items().front().IsList();
  if (a.IsList() && b.IsList() && !isMatched && !holdsLists) throw BadData("the lists are not of the same length");

  Value::List result;
  for (size_t i = 0; i < count; ++i) {
    result.push_back(
        ItemByItem<Operation>(a.IsList() ? a.Items()[i] : a, b.IsList() && !holdsLists ? b.Items()[i] : b));
  }
  return result;
}

struct Remainder {
  // Rounding down gives the result the sign of `b`, unlike fmod: -1 % 4 is -1 - 4 * -1 = 3.
  float operator()(float a, float b) const { return a - b * std::floor(a / b); }
};

// Only a text on the left makes this a joining of texts. With a number there, the right side must
// be a number or a list, too.
Value Sum(const Value& a, const Value& b) {
  if (!a.IsText()) return ItemByItem<std::plus<>>(a, b);
  return a.Text() + (b.IsText() ? b.Text() : ToText(b.ToJson()));
}

struct Operator {
  std::string_view Sign;
  int Strength;
  Value (*Apply)(const Value&, const Value&);
};

// The parser takes the first sign that fits, so `<=` and `>=` must stand before `<` and `>`, or
// their `=` would be left over. `|` and `&` return one of their operands as it is, not yes or no,
// so that `|` can supply a substitute for a missing value.
constexpr Operator Operators[] = {
    {"|", 0, [](const Value& a, const Value& b) { return a.IsTrue() ? a : b; }},
    {"&", 1, [](const Value& a, const Value& b) { return a.IsTrue() ? b : a; }},
    {"==", 2, [](const Value& a, const Value& b) { return Value(a == b); }},
    {"!=", 2, [](const Value& a, const Value& b) { return Value(a != b); }},
    {"<=", 2, ItemByItem<std::less_equal<>>},
    {">=", 2, ItemByItem<std::greater_equal<>>},
    {"<", 2, ItemByItem<std::less<>>},
    {">", 2, ItemByItem<std::greater<>>},
    {"+", 3, Sum},
    {"-", 3, ItemByItem<std::minus<>>},
    {"*", 4, ItemByItem<std::multiplies<>>},
    {"/", 4, ItemByItem<std::divides<>>},
    {"%", 4, ItemByItem<Remainder>},
};

Formula Constant(Value value) {
  return [value = std::move(value)](const Surroundings&) { return value; };
}

Value::List WorkOut(const std::vector<Formula>& formulas, const Surroundings& around) {
  Value::List values;
  for (auto& formula : formulas) values.push_back(formula(around));
  return values;
}

Formula ListOf(std::vector<Formula> items) {
  return [=](const Surroundings& around) { return Value(WorkOut(items, around)); };
}

// The index goes round, so that a short list of colours serves a long row.
Formula ItemOf(Formula list, Formula index) {
  return [=](const Surroundings& around) {
    Value all = list(around);
    // The remainder below would divide by zero for an empty list. For a list of 3, index 5 gives
    // item 2.
    if (all.Items().empty()) throw BadData("the list is empty");
    return all.Items()[index(around).Count() % all.Items().size()];
  };
}

class FormulaParser {
 public:
  explicit FormulaParser(std::string_view text) : _rest(text) {}

  Formula Whole() {
    Formula formula = List();
    // Without this, anything after a complete formula would be dropped silently, such as the 3 in
    // `2 3`.
    if (Next() != 0) Refuse("the end");
    return formula;
  }

 private:
  Formula List() {
    auto items = Items();
    // A single item stays a plain value, so that round brackets can group: `(2)` is a number.
    // Square brackets make a list even of one item.
    return items.size() == 1 ? items.front() : ListOf(items);
  }

  std::vector<Formula> Items() {
    std::vector<Formula> items{Choice()};
    while (Take(",")) items.push_back(Choice());
    return items;
  }

  Formula Choice() {
    Formula condition = Operation(0);
    if (!Take("?")) return condition;
    Formula then = Choice();
    Expect(":");
    // Only the chosen side is worked out, so the other may use a name that doesn't exist in these
    // surroundings. As the last part is a choice itself, `a ? b : c ? d : e` needs no brackets.
    return [condition, then, otherwise = Choice()](const Surroundings& around) {
      return condition(around).IsTrue() ? then(around) : otherwise(around);
    };
  }

  // Takes only operators of at least the given strength. The right side must be stronger than the
  // operator before it, so equals group from the left: in `10-4-3` the right side of the first
  // minus is just 4, and the result is 3.
  Formula Operation(int strength) {
    Formula left = Signed();
    while (true) {
      // The strength must be compared first, as `Take` removes the sign from the text when it
      // fits.
      auto next = std::ranges::find_if(Operators, [&](auto& op) { return op.Strength >= strength && Take(op.Sign); });
      if (next == std::end(Operators)) return left;
      left = [left, apply = next->Apply, right = Operation(next->Strength + 1)](const Surroundings& around) {
        // Worked out in a statement of its own, since C++ leaves the order of arguments open.
        // Otherwise two uses of `random` could draw their numbers in either order. Both sides are
        // worked out even for `|` and `&`.
        Value first = left(around);
        return apply(first, right(around));
      };
    }
  }

  Formula Signed() {
    // A selection binds more tightly than a sign, and a sign more tightly than any operator:
    // `-size.x*2` is `(-(size.x))*2`. Multiplying by -1 lets a whole list be negated.
    if (Take("-")) return [of = Signed()](auto& around) { return ItemByItem<std::multiplies<>>(of(around), -1.0f); };
    if (Take("!")) return [of = Signed()](auto& around) { return Value(!of(around).IsTrue()); };
    return Selection(Simple());
  }

  Formula Selection(Formula list) {
    // The axes are short for the indices 0, 1 and 2. Each selection is handed back to this method,
    // so that they can be chained, as in `points[2].x`.
    for (float index = 0; auto axis : {".x", ".y", ".z"}) {
      if (Take(axis)) return Selection(ItemOf(list, Constant(index)));
      ++index;
    }
    if (!Take("[")) return list;
    Formula index = Choice();
    Expect("]");
    return Selection(ItemOf(list, index));
  }

  Formula Simple() {
    if (Take("(")) {
      Formula inner = List();
      Expect(")");
      return inner;
    }
    if (Take("[")) {
      auto items = Items();
      Expect("]");
      return ListOf(items);
    }
    if (Take("\"")) return Text();
    if (Take("#")) return ColorCode();
    // Numbers must be tried before words, because `Word` takes digits as well.
    if (std::isdigit(Next()) || Next() == '.') return Number();
    std::string name = Word();
    if (name.empty()) Refuse("a value");
    return Take("(") ? Call(FindFunction(name)) : Named(name);
  }

  Formula Text() {
    // Reads the rest directly and not through `Next`, which would drop spaces at the start of the
    // text. The first quote ends it, as there is no way to escape one.
    size_t end = _rest.find('"');
    if (end == _rest.npos) Refuse("a closing quote");
    std::string text(_rest.substr(0, end));
    _rest.remove_prefix(end + 1);
    return Constant(text);
  }

  Formula ColorCode() {
    std::string code = "#" + Word();
    auto color = Color::Parse(code);
    if (!color) throw BadData(fmt::format("'{}' is no colour", code));
    return Constant(*color);
  }

  Formula Number() {
    float number = 0;
    auto [end, error] = std::from_chars(_rest.data(), _rest.data() + _rest.size(), number);
    if (error != std::errc()) Refuse("a number");
    _rest.remove_prefix(end - _rest.data());
    return Constant(number);
  }

  // The opening bracket is already taken. `Items` asks for at least one value, so empty brackets
  // are refused.
  Formula Call(const Function& function) {
    auto arguments = Items();
    Expect(")");
    if (arguments.size() != function.ArgumentCount) {
      throw BadData(fmt::format("'{}' takes {} values", function.Name, function.ArgumentCount));
    }
    // The function is held by reference, which is sound because the table it comes from lasts as
    // long as the program.
    return [&function, arguments](auto& around) { return function.Call(WorkOut(arguments, around), around.Luck); };
  }

  static Formula Named(const std::string& name) {
    if (name == "none") return Constant({});
    if (name == "yes" || name == "no") return Constant(Value(name == "yes"));
    // What is written nearby hides what is handed down. The three words above are settled before
    // any lookup, so a variable with such a name can't be read.
    return [name](const Surroundings& around) {
      const Value* value = around.Written.Find(name);
      if (!value) value = around.HandedDown.Find(name);
      if (!value) throw BadData(fmt::format("nothing is named '{}'", name));
      return *value;
    };
  }

  std::string Word() {
    auto end = std::ranges::find_if_not(_rest, [](unsigned char c) { return std::isalnum(c); });
    std::string word(_rest.begin(), end);
    _rest.remove_prefix(word.size());
    return word;
  }

  // Skips spaces and shows the next character without taking it, or 0 at the end. It is unsigned
  // because `isdigit` has no defined result for negative characters.
  unsigned char Next() {
    while (_rest.starts_with(' ')) _rest.remove_prefix(1);
    return _rest.empty() ? 0 : _rest.front();
  }

  bool Take(std::string_view sign) {
    if (Next() == 0 || !_rest.starts_with(sign)) return false;
    _rest.remove_prefix(sign.size());
    return true;
  }

  void Expect(std::string_view sign) {
    if (!Take(sign)) Refuse(fmt::format("'{}'", sign));
  }

  [[noreturn]] void Refuse(std::string_view expected) const {
    throw BadData(
        fmt::format("expected {} {}", expected, _rest.empty() ? "at the end" : fmt::format("at '{}'", _rest)));
  }

  // What is still to be read. It views the caller's text, so the finished formulas keep copies of
  // their names and texts.
  std::string_view _rest;
};

}  // namespace

Formula ParseFormula(std::string_view text) { return FormulaParser(text).Whole(); }

}  // namespace workshop
