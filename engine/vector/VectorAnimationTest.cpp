#include "engine/vector/VectorAnimation.h"

#include "engine/draw/Texture.h"
#include "engine/test/TestAnimation.h"
#include "engine/test/TestGame.h"
#include "engine/vector/VectorAnimationWidget.h"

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
  for (auto& bytes : cases) EXPECT_THROW(New<VectorAnimation>(bytes), VectorAnimationError) << bytes;
}

}  // namespace engine
