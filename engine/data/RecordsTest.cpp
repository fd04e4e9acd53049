/*
 * Checks how records turn into JSON and back: which forms of a value are taken, what is written
 * for them, and which message a failure carries. The records here list their members in a Fields
 * method that serves reading and writing alike. Most tests read a text with FromJsonText, then
 * compare members, the text written again, or the message that FailureOf catches. The last ones
 * feed deep, long or many-keyed texts to the parsers to pin down their limits.
 */
#include "engine/data/Records.h"

#include "engine/scene/Register.h"

namespace engine {

namespace {

// The gap before Plum makes a value differ from its position. The one-byte base matters for the
// 257 tried below: cut to a byte it would be 1, and pass for Pear.
enum class Fruit : uint8_t { Apple, Pear, Plum = 7 };
BOOST_DESCRIBE_ENUM(Fruit, Apple, Pear, Plum)

struct Price {
  int Value = 0;
  Fruit Coin = Fruit::Apple;

  void Fields(engine::Fields& f) {
    f("value", Value);
    // Written by name, as in "coin":"Pear", whereas Basket's favourite has no such option and is
    // written as 7.
    f("coin", Coin, FieldOption::EnumByName);
  }
};

// A class of records, of which there are two kinds.
class Item : public Object {
 public:
  static Ref<Item> KindFor(const Json& data);

  virtual void Fields(engine::Fields& f) { f("id", Id); }

  int64_t Id = 0;
};

class Tree final : public Item {
 public:
  void Fields(engine::Fields& f) override {
    // The base goes first, so that "id" is written before "height". The comparison with
    // WholeBasket depends on that order.
    Item::Fields(f);
    f("height", Height);
  }

  float Height = 0;
};

Ref<Item> Item::KindFor(const Json& data) {
  // Without a kind there is nothing to make, and the empty Ref leaves the element absent. A kind
  // other than "tree" gives a plain Item.
  if (!data.contains("kind")) return {};
  return data["kind"] == "tree" ? New<Tree>() : New<Item>();
}

struct Basket {
  std::string Name;
  Fruit Favourite = Fruit::Pear;
  Price Cost;
  std::optional<Price> Refund;
  std::vector<int> Counts;
  std::vector<Ref<Item>> Items;
  // Keeps the order of insertion, so "b" is written before "a" again. A std::map would sort them.
  tsl::ordered_map<std::string, int> ByName;
  std::map<Fruit, Price> ByFruit;
  int Patience = 3;
  IntVec2 Place{0, 0};

  void Fields(engine::Fields& f) {
    f("name", Name);
    f("favourite", Favourite);
    f("cost", Cost);
    f("refund", Refund);
    f("counts", Counts);
    f("items", Items);
    f("byName", ByName);
    f("byFruit", ByFruit);
    // With this option a null leaves the 3 in place instead of being an error.
    f("patience", Patience, FieldOption::NullIsMissing);
    f("place", Place);
  }
};

// The Ref<Item> fields need this line. Tree has none of its own, since KindFor makes it.
RECORD(Item)

enum class Ripeness { Green, JustRight };
BOOST_DESCRIBE_ENUM(Ripeness, Green, JustRight)
ENUM_SPELLINGS(Ripeness, {JustRight, "JUST_RIGHT"})

enum class Wrapping { None = 0, Paper = 1, Ribbon = 4 };
// The values are single bits to be combined: 5 is Paper and Ribbon and is accepted below, while 3
// is refused, because its bit 2 belongs to no member.
BOOST_DESCRIBE_ENUM(Wrapping, None, Paper, Ribbon)
constexpr Wrapping operator|(Wrapping a, Wrapping b) { return Wrapping(int(a) | int(b)); }

struct Delivery {
  int64_t Id = 0;
  std::string Sender;
  DateTime Due;
  TimeSpan Keeps{};
  Ripeness State = Ripeness::Green;
  Wrapping Wrap = Wrapping::None;
  float Weight = 0;
  std::optional<std::vector<int>> Crates;
  std::optional<std::string> Note;
  std::map<int, std::string> ByShelf;

  void Fields(engine::Fields& f) {
    // The one key that must be there; a Delivery without it can't be read.
    f("id", Id, FieldOption::Required);
    f("sender", Sender);
    f("due", Due);
    f("keeps", Keeps);
    f("state", State);
    f("wrap", Wrap);
    f("weight", Weight);
    f("crates", Crates);
    // Without a value the key is left out. Crates, which lacks this option, is written as null
    // instead.
    f("note", Note, FieldOption::OmitAbsent);
    f("byShelf", ByShelf);
  }
};

// Gives the message of the BadData that the action throws, or an empty text when it throws
// nothing. Other exceptions pass through and fail the test.
std::string FailureOf(const std::function<void()>& action) {
  try {
    action();
  } catch (const BadData& failure) {
    return failure.what();
  }
  return "";
}

// Exactly what the writer gives: no spaces, and the fields in the order of Fields. The first id is
// 2^53 + 1, which a double would turn into 9007199254740992, and 0.1 shows that a float isn't
// written with the digits of a double.
constexpr std::string_view WholeBasket =
    R"({"name":"Ä \"b\"","favourite":7,"cost":{"value":2,"coin":"Pear"},"refund":{"value":1,"coin":"Apple"},)"
    R"("counts":[1,-2],"items":[{"id":9007199254740993},{"id":2,"height":0.1},null],"byName":{"b":1,"a":2},)"
    R"("byFruit":{"Plum":{"value":5,"coin":"Apple"}},"patience":4,"place":{"x":1,"y":-2}})";

}  // namespace

TEST(Records, ComeBackAsTheyWereWritten) {
  Json data = Json::parse(WholeBasket);
  // The kinds are put in for reading only, as no Fields method writes them. Without them KindFor
  // would give empty Refs, and both items would come back as null.
  data["items"][0]["kind"] = "plain";
  data["items"][1]["kind"] = "tree";

  auto basket = FromJson<Basket>(data);

  EXPECT_EQ(basket.Items[1].As<Tree>()->Height, 0.1f);
  EXPECT_EQ(ToJsonText(basket), WholeBasket);
}

// Keys match whatever their case, an unknown key is passed over, and a null leaves a list or an
// optional empty.
TEST(Records, LeaveDefaultsWhereTheDataHasNothing) {
  auto basket = FromJsonText<Basket>(
      R"({"NAME": "case", "cost": {}, "patience": null, "refund": null, "counts": null, "items": [{"id": 1}], "?": {}})");

  EXPECT_EQ(basket.Name, "case");
  EXPECT_EQ(basket.Favourite, Fruit::Pear);
  EXPECT_EQ(basket.Patience, 3);
  EXPECT_FALSE(basket.Refund);
  // Stops the test here if the list is empty, since the next line reads its first element.
  ASSERT_EQ(basket.Items.size(), 1);
  EXPECT_FALSE(basket.Items[0]) << "an element without a kind is absent";
}

TEST(Records, TellWhereTheyCannotBeRead) {
  struct Case {
    std::string_view Text, Message;
  };
  // Each message starts with the path to the value, if it has one. Some numbers are chosen to look
  // harmless when cut short: 4294967297 is 2^32 + 1 and would become 1 in 32 bits. An empty text
  // counts as null.
  for (auto [text, message] : std::initializer_list<Case>{
           {R"({"cost": {"value": "much"}})",
            R"(cost.value: a whole number from -2147483648 to 2147483647 was expected, not "much")"},
           {R"({"counts": [1, 2.5]})",
            "counts[1]: a whole number from -2147483648 to 2147483647 was expected, not 2.5"},
           {R"({"counts": [3000000000]})",
            "counts[0]: a whole number from -2147483648 to 2147483647 was expected, not 3000000000"},
           {R"({"favourite": "stone"})", R"(favourite: one of Apple, Pear, Plum was expected, not "stone")"},
           {R"({"favourite": null})", "favourite: one of Apple, Pear, Plum was expected, not null"},
           {R"({"favourite": 99})", "favourite: one of Apple, Pear, Plum was expected, not 99"},
           {R"({"favourite": 257})", "favourite: one of Apple, Pear, Plum was expected, not 257"},
           {R"({"place": [4294967297, 0]})",
            "place: a whole number from -2147483648 to 2147483647 was expected, not 4294967297"},
           {R"({"byFruit": {"Nut": {}}})", R"(byFruit: one of Apple, Pear, Plum was expected, not "Nut")"},
           {R"({"items": [5]})", "items[0]: Item was expected, not 5"},
           {R"([])", "an object was expected, not []"},
           {"", "an object was expected, not null"},
           {"{\n\"name\": \"a\"\n\"cost\": {}}",
            "parse error at line 3, column 6: syntax error while parsing object - unexpected string literal; expected "
            "'}'"},
       }) {
    EXPECT_EQ(FailureOf([text] { FromJsonText<Basket>(text); }), message) << text;
  }
}

TEST(Records, ReadEnumerationsByNameAndNumber) {
  // The name in either case, the number, and the number as a text all mean the same member.
  for (std::string_view text : {R"("Plum")", R"("pLUM")", "7", R"("7")"}) {
    EXPECT_EQ(FromJsonText<Fruit>(text), Fruit::Plum) << text;
  }
}

TEST(Records, TakeWhatServersSendForTheSameAndWriteOneForm) {
  auto delivery =
      FromJsonText<Delivery>(R"({"id": "9007199254740993", "sender": 42, "due": "2025-02-14T09:30:00.5+03:00",
      "keeps": "PT90M", "state": "just_right", "wrap": 5, "weight": "1.5", "crates": [3.0, "4.0", 1e2],
      "byShelf": {"-7": "low", "12": "high"}})");

  // Each value comes out in one form: 09:30 at +03:00 is 06:30 in UTC, 90 minutes are PT1H30M0S,
  // and 1e2 is 100. The absent note leaves no key.
  EXPECT_EQ(ToJsonText(delivery),
            R"({"id":9007199254740993,"sender":"42","due":"2025-02-14T06:30:00.5Z","keeps":"PT1H30M0S",)"
            R"("state":"JUST_RIGHT","wrap":5,"weight":1.5,"crates":[3,4,100],"byShelf":{"-7":"low","12":"high"}})");
}

TEST(Records, TellAbsentFromEmpty) {
  // An empty list or text is a value, while a null or a missing key leaves the optional without
  // one.
  auto empty = FromJsonText<Delivery>(R"({"id": 1, "crates": [], "note": ""})");
  auto absent = FromJsonText<Delivery>(R"({"id": 1, "crates": null})");

  EXPECT_TRUE(empty.Crates && empty.Note);
  EXPECT_FALSE(absent.Crates || absent.Note);
  EXPECT_EQ(ToJson(empty).at("note"), "");
  EXPECT_EQ(ToJson(absent).at("crates"), nullptr);
}

TEST(Records, RefuseValuesThatWouldDoHarmLater) {
  // 1e18 would fit into int64_t, but it is written as a floating-point number, and beyond 2^53
  // those no longer tell neighbouring whole numbers apart. The smaller 1e2 is taken for an int
  // above.
  for (auto [fields, message] : std::initializer_list<std::pair<std::string_view, std::string_view>>{
           {R"("sender": "nobody")", "[0]: the key 'id' is missing"},
           {R"("id": 1e18)", "[0].id: a whole number"},
           {R"("id": "")", "[0].id: a whole number"},
           {R"("id": 1, "weight": 1e300)", "[0].weight: a number within ±3.4e+38 was expected, not 1e+300"},
           {R"("id": 1, "weight": "nan")", "[0].weight: a number was expected"},
           {R"("id": 1, "wrap": 3)", "[0].wrap: one of None, Paper, Ribbon was expected, not 3"},
           {R"("id": 1, "due": "tomorrow")", "[0].due: a date such as"},
           {R"("id": 1, "keeps": 120)", "[0].keeps: a duration such as"},
           {R"("id": 1, "byShelf": {"top": ""})", "[0].byShelf: a whole number"},
       }) {
    // Doubled braces stand for single ones, so the fields end up in [{...}] and the paths begin
    // with [0]. Only the start of a message is compared.
    EXPECT_THAT(FailureOf([&] { FromJsonText<std::vector<Delivery>>(fmt::format("[{{{}}}]", fields)); }),
                testing::StartsWith(std::string(message)));
  }
}

TEST(Records, RefuseToWriteWhatCouldNotBeReadBack) {
  // JSON has no way to write NaN. Id may stay at 0 here, because Required concerns a key missing
  // from the data.
  EXPECT_EQ(FailureOf([] { ToJson(Delivery{.Weight = NAN}); }), "weight: nan can't be written");
  EXPECT_EQ(FailureOf([] { ToJson(Delivery{.State = Ripeness(5)}); }), "state: 5 is no member of its enumeration");
}

TEST(Records, QuoteOnlyTheBeginningOfAHugeValue) {
  std::string huge(1'000'000, 'x');
  // The huge text stands in turn as a value of the wrong type, as a string that never ends, and as
  // a key, which is part of the path in a message.
  for (auto& text :
       {R"({"counts": ")" + huge + R"("})", R"({"name": ")" + huge, R"({"byName": {")" + huge + R"(": []}})"}) {
    EXPECT_THAT(FailureOf([&] { FromJsonText<Basket>(text); }).size(),
                testing::AllOf(testing::Gt(0), testing::Lt(500)));
  }
}

TEST(Records, TakeTheFirstValueOfAText) {
  // The UTF-8 byte order mark is skipped, and what follows the first value is ignored.
  EXPECT_EQ(FromJsonText<Price>("\xEF\xBB\xBF{\"value\": 1} rest").Value, 1);
  // The length is given because the text contains zero bytes, at which a plain literal would end.
  // After the mark FF FE come a quote, the surrogates D83D and DE00, which make U+1F600, and a
  // quote: ten bytes.
  EXPECT_EQ(FromJsonText<std::string>(std::string_view("\xFF\xFE\"\0\x3D\xD8\x00\xDE\"\0", 10)), "\U0001F600")
      << "UTF-16";
  EXPECT_FALSE(FromJsonText<std::optional<Price>>(""));
  EXPECT_FALSE(FromJsonText<Ref<Item>>("null"));
}

TEST(Json, RefusesDepthThatWouldExhaustTheStack) {
  auto nested = [](size_t levels) { return std::string(levels, '[') + std::string(levels, ']'); };

  EXPECT_NO_THROW(ParseWireJson(nested(64)));
  EXPECT_EQ(FailureOf([&] { ParseWireJson(nested(65)); }), "more than 64 levels");
  // The comment holds a single quote mark. A count of levels that took it for the start of a
  // string would overlook the brackets after it.
  EXPECT_EQ(FailureOf([&] { ParseWireJson(R"({"i":/*"*/)" + nested(200'000) + "}"); }), "more than 64 levels");
  EXPECT_EQ(FailureOf([&] { ParseJson(nested(20'000)); }), "more than 256 levels");
}

// Such a text can come as a few packed kilobytes.
TEST(Json, RefusesMessagesThatWouldFillTheMemory) {
  std::string text = "[0";
  // Two bytes before, two for each of the 9,000,000 rounds and the closing bracket make the
  // 18,000,003 of the message.
  for (int i = 0; i < 9'000'000; ++i) text += ",0";
  EXPECT_EQ(FailureOf([&] { ParseWireJson(text + "]"); }), "18000003 bytes are too many for a message");
}

// Searching the earlier keys for each new one would take many minutes here.
TEST(Json, ReadsAndWritesObjectsOfManyKeysInTime) {
  std::string text = "{";
  // Each round leaves a comma behind it, so another key can follow. The 7 is then given twice,
  // which makes 50,001 entries but 50,000 keys.
  for (int i = 0; i < 50'000; ++i) text += fmt::format(R"("{}":1,)", i);

  Json data = ToJson(FromJsonText<std::map<int, int>>(text + R"("7":2})"));

  EXPECT_EQ(data.size(), 50'000);
  EXPECT_EQ(data.at("7"), 2) << "the last one counts";
}

}  // namespace engine
