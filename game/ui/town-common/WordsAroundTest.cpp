/*
 * Makes the same prefab in two languages and checks the words on both sides of the number and
 * whether their objects are active.
 */
#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "engine/text/StringTables.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localization.h"

namespace ui::town {

// On the pill over a board of match-three.
TEST(WordsAround, StandWhereTheLanguageWantsThem) {
  TestGame game;
  Localization::Init();
  // English has its word before the number and Kazakh a suffix after it, so each side is empty
  // once.
  for (auto [locale, before, after] : {std::tuple("en", "Level", ""), {"kk", "", "-деңгей"}}) {
    // Chosen before the prefab is made, as the words are looked up when it is enabled.
    The<StringTables>().SelectLocale(locale);
    auto pill = Instantiate(The<Assets>().Load<SceneObject>("match3/screens/LevelNumber"));
    for (auto [name, words] : {std::pair("Pill/Word", before), {"Pill/After", after}}) {
      auto& text = pill->GetTransform().Find(name)->Owner();
      EXPECT_EQ(text.GetComponent<Text>()->GetText(), words) << locale;
      EXPECT_EQ(text.IsActive(), *words != 0) << locale;
    }
  }
}

}  // namespace ui::town
