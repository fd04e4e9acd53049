/*
 * Follows animations from their bytes to painted pixels, then feeds in broken and excessive files
 * that have to be refused on loading. Variants are made by changing one thing in a good file, so
 * that a refusal can be put down to that change.
 */
#include "engine/vector/VectorAnimation.h"

#include "engine/draw/Texture.h"
#include "engine/test/TestAnimation.h"
#include "engine/test/TestGame.h"
#include "engine/vector/VectorAnimationWidget.h"
#include "engine/vector/VectorPainter.h"

namespace engine {

TEST(VectorAnimation, AWidgetDrawsWhatItsInputsAskFor) {
  TestGame game;
  auto widget = game.Blank<VectorAnimationWidget>();
  widget->RenderSize = {16, 16};
  widget->Load(New<VectorAnimation>(TwoColorAnimation));

  game.Run(1.5f);
  Picture awake = widget->MainTexture()->Read();
  EXPECT_EQ(awake.At(8, 12), ByteColor(255, 0, 0, 255));
  EXPECT_EQ(awake.VisibleArea(), (Rect{{0, 8}, {16, 8}}));

  // The flag has to change both what is drawn and its opacity, from full to about half.
  widget->SetBool("sleep", true);
  game.Run(1.5f);
  ByteColor asleep = widget->MainTexture()->Read().At(8, 12);
  EXPECT_EQ(asleep.z, 255);
  EXPECT_NEAR(asleep.w, 127, 1);

  game.ExpectError("no trigger 'peck'");
  widget->Fire("peck");
}

TEST(VectorAnimation, RefusesWhatIsBroken) {
  auto changed = [](const char* place, Json value) {
    Json data = ParseJson(TwoColorAnimation);
    data[Json::json_pointer(place)] = std::move(value);
    return ToText(data);
  };
  // From no JSON at all, through JSON that is no drawing and a file cut short, to single wrong
  // fields. The last one names a picture by its path.
  const std::string cases[] = {
      "",
      "<html>Not found</html>",
      R"({"code": "NOT_FOUND"})",
      std::string(TwoColorAnimation.substr(0, 200)),
      changed("/fr", 0),
      changed("/op", 0),
      changed("/layers", "none"),
      changed("/markers/1/dr", 11),
      changed("/assets", ParseJson(R"([{"id": "secret", "u": "/etc/", "p": "passwd"}])")),
  };
  // The bytes are printed on failure, to tell which case it was.
  for (auto& bytes : cases) EXPECT_THROW(New<VectorAnimation>(bytes), VectorAnimationError) << bytes;
}

TEST(VectorAnimation, CannotAskForEndlessWork) {
  Json circle = ParseJson(R"({"v": "5.7.0", "fr": 10, "ip": 0, "op": 20, "w": 8, "h": 8, "assets": [], "layers": [
      {"ty": 4, "ip": 0, "op": 20, "st": 0, "ks": {}, "shapes": [{"ty": "gr", "it": [
          {"ty": "el", "p": {"k": [4, 4]}, "s": {"k": [4, 4]}},
          {"ty": "st", "c": {"k": [1, 0, 0, 1]}, "o": {"k": 100}, "w": {"k": 2}, "lc": 1, "lj": 1},
          {"ty": "tr", "p": {"k": [0, 0]}, "s": {"k": [100, 100]}, "a": {"k": [0, 0]}, "r": {"k": 0}, "o": {"k": 100}}
      ]}]}]})");
  auto& shapes = circle["layers"][0]["shapes"];
  // The temporary animation lives until the whole expression ends, so the painter can still use it
  // while painting.
  auto paint = [](const Json& file) { VectorPainter(*New<VectorAnimation>(ToText(file))).Paint(0, {8, 8}); };
  auto refuses = [](std::string why) { return testing::ThrowsMessage<VectorAnimationError>(testing::HasSubstr(why)); };
  EXPECT_NO_THROW(paint(circle));

  Json copied = circle;
  // 900,000 stays below the limit of a million for single numbers, so it must be the count of
  // drawings that refuses it.
  copied["layers"][0]["shapes"].push_back({{"ty", "rp"}, {"c", {{"k", 900'000}}}});
  EXPECT_THAT([&] { paint(copied); }, refuses("drawings at once are too many"));

  // Each part is ten of the one before.
  Json nested = circle;
  nested["assets"].push_back({{"id", "0"}, {"layers", circle["layers"]}});
  // Asset 9 would draw the circle a billion times. Counting stays quick because the sum of each
  // asset is remembered, and ten levels are well within the nesting limit, so again the count
  // decides.
  for (int i = 1; i <= 9; ++i) {
    Json before = {{"ty", 0}, {"refId", std::to_string(i - 1)}};
    nested["assets"].push_back({{"id", std::to_string(i)}, {"layers", std::vector(10, before)}});
  }
  nested["layers"] = std::vector(1, Json{{"ty", 0}, {"refId", "9"}});
  EXPECT_THAT([&] { paint(nested); }, refuses("drawings at once are too many"));

  // Millions of dashes, which it would draw one by one.
  shapes[0]["it"][0]["s"]["k"] = {900'000, 900'000};
  // Painting ends in time because loading takes the dashes out of the stroke. The size of 900,000
  // is itself still allowed.
  shapes[0]["it"][1]["d"] = ParseJson(R"([{"n": "d", "v": {"k": 0.1}}, {"n": "g", "v": {"k": 0.1}}])");
  EXPECT_NO_THROW(paint(circle));
  // Now the number alone is beyond the limit.
  shapes[0]["it"][0]["s"]["k"] = {1e9, 1e9};
  EXPECT_THAT([&] { paint(circle); }, refuses("too large for a drawing"));
}

}  // namespace engine
