#include "engine/data/Records.h"

#include "engine/scene/Register.h"

namespace engine {

namespace {

enum class Fruit : uint8_t { Apple, Pear, Plum = 7 };
BOOST_DESCRIBE_ENUM(Fruit, Apple, Pear, Plum)

struct Price {
  int Value = 0;
  Fruit Coin = Fruit::Apple;

  void Fields(engine::Fields& f) {
    f("value", Value);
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
    Item::Fields(f);
    f("height", Height);
  }

  float Height = 0;
};

Ref<Item> Item::KindFor(const Json& data) {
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
    f("patience", Patience, FieldOption::NullIsMissing);
    f("place", Place);
  }
};

RECORD(Item)

std::string FailureOf(const std::function<void()>& action) {
  try {
    action();
  } catch (const BadData& failure) {
    return failure.what();
  }
  return "";
}

constexpr std::string_view WholeBasket =
    R"({"name":"Ä \"b\"","favourite":7,"cost":{"value":2,"coin":"Pear"},"refund":{"value":1,"coin":"Apple"},)"
    R"("counts":[1,-2],"items":[{"id":9007199254740993},{"id":2,"height":0.1},null],"byName":{"b":1,"a":2},)"
    R"("byFruit":{"Plum":{"value":5,"coin":"Apple"}},"patience":4,"place":{"x":1,"y":-2}})";

}  // namespace

TEST(Records, ComeBackAsTheyWereWritten) {
  Json data = Json::parse(WholeBasket);
  data["items"][0]["kind"] = "plain";
  data["items"][1]["kind"] = "tree";

  auto basket = FromJson<Basket>(data);

  EXPECT_EQ(basket.Items[1].As<Tree>()->Height, 0.1f);
  EXPECT_EQ(ToJsonText(basket), WholeBasket);
}

TEST(Records, LeaveDefaultsWhereTheDataHasNothing) {
  auto basket = FromJsonText<Basket>(
      R"({"NAME": "case", "cost": {}, "patience": null, "refund": null, "counts": null, "items": [{"id": 1}], "?": {}})");

  EXPECT_EQ(basket.Name, "case");
  EXPECT_EQ(basket.Favourite, Fruit::Pear);
  EXPECT_EQ(basket.Patience, 3);
  EXPECT_FALSE(basket.Refund);
  ASSERT_EQ(basket.Items.size(), 1);
  EXPECT_FALSE(basket.Items[0]) << "an element without a kind is absent";
}

TEST(Records, TellWhereTheyCannotBeRead) {
  struct Case {
    std::string_view Text, Message;
  };
  for (auto [text, message] : std::initializer_list<Case>{
           {R"({"cost": {"value": "much"}})",
            R"(cost.value: a whole number from -2147483648 to 2147483647 was expected, not "much")"},
           {R"({"counts": [1, 2.5]})",
            "counts[1]: a whole number from -2147483648 to 2147483647 was expected, not 2.5"},
           {R"({"counts": [3000000000]})",
            "counts[0]: a whole number from -2147483648 to 2147483647 was expected, not 3000000000"},
           {R"({"favourite": "stone"})", R"(favourite: one of Apple, Pear, Plum was expected, not "stone")"},
           {R"({"favourite": null})", "favourite: one of Apple, Pear, Plum was expected, not null"},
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
  for (std::string_view text : {R"("Plum")", R"("pLUM")", "7", R"("7")"}) {
    EXPECT_EQ(FromJsonText<Fruit>(text), Fruit::Plum) << text;
  }
  EXPECT_EQ(int(FromJsonText<Fruit>("99")), 99) << "numbers without a member are kept";
}

TEST(Records, TakeTheFirstValueOfAText) {
  EXPECT_EQ(FromJsonText<Price>("\xEF\xBB\xBF{\"value\": 1} rest").Value, 1);
  EXPECT_EQ(FromJsonText<std::string>(std::string_view("\xFF\xFE\"\0\x3D\xD8\x00\xDE\"\0", 10)), "\U0001F600")
      << "UTF-16";
  EXPECT_FALSE(FromJsonText<std::optional<Price>>(""));
  EXPECT_FALSE(FromJsonText<Ref<Item>>("null"));
  EXPECT_NE(FailureOf([] { ParseWireJson(std::string(65, '[') + std::string(65, ']')); }), "");
}

}  // namespace engine
