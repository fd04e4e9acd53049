/*
 * Goes through the buttons of whole templates and makes sure that a click on each is heard or that
 * HeardOtherwise excuses it. WholeTemplates picks the templates, CollectButtons maps paths to
 * objects, and the test then clicks each ClickSound with the sound banks loaded and listens. The
 * patterns are checked the other way round as well: one that excuses no button fails the test.
 */
#include <re2/re2.h>

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/canvas/ClickSound.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/sound/Sounds.h"
#include "engine/test/Ear.h"
#include "engine/test/TestGame.h"

namespace ui {

namespace {

// The buttons that need no `ClickSound`, by their template and their path in it.
constexpr const char* HeardOtherwise[] = {
    // A screen comes or goes at once.
    "(town|legacy)/.*:/Veil",
    "legacy/.*:/((Page/Content/)?Beside|(Window|Container)/Header/Close)",
    "legacy/widgets/CloseButton:/Face/Plate",
    "town/.*:/Cross/Close",
    "town/hud/(Hud|Currencies|UniversalButton):.*",
    "town/ui/(BackButton|ButtonClickCatcher):.*",
    "town/attractions/(MiningInfo|Notice|PigeonOnboarding):.*/Button",
    "town/attractions/MiningCard:.*/Info",
    "town/attractions/Pigeon:.*/(Banner|Close|Question|Collect)",
    "town/editing/(EditPanel|ItemCard):.*/(Shop|Move)",
    "town/minigames/(WipeCard:|PlayDialogue:.*/Back|wipe/Info:.*/Reset)",
    "town/missions/(Row|Day):",
    "town/profile/Profile:.*/Menu/((About|Contact)/.*|Settings/(Promocodes|Reset))",
    "town/shop/(cards/.*:|(rows|sections)/.*/(Card[0-9]|Single|Heading|More))",
    "town/shop/DetailCell:/(Buy|Earn|Place|Service|ToDistrict)",
    "town/shop/Payment:.*/(Back|Reject|Place)",
    // Their code plays a sound.
    "match3/(ending|tutorial)/.*/(Confirm|Play|Quit)",
    "minigames/merge/(Stage:.*/Inventory/Slot|orders/Card:)",
    "minigames/merge/(Stage:.*/(Info|Details/.*)|orders/Item:|ui/ChainIcon:)",
    "town/attractions/Pigeon:.*/Yard",
    "town/editing/ItemCard:.*/Bin",
    // They are only to be looked at, or only for developers.
    "town/(editing/ItemCard|shop/DetailCell|shop/Payment):.*/(Card|Placed)",
    "town/DevPurchase:.*",
    "legacy/account/Product:/Page(/Content/Card)?",
    "legacy/pedometer/Pedometer:.*",
    "minigames/merge/(emulation/Panel|orders/Card):/.*",
};

// The extension is compared with its dot, as in ".json". The files come in the order of the
// directory, which is not specified, so callers mustn't rely on it.
std::vector<std::filesystem::path> FilesBelow(const std::filesystem::path& folder, std::string_view extension) {
  std::vector<std::filesystem::path> files;
  for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
    if (file.path().extension() == extension) files.push_back(file);
  }
  return files;
}

// Gathers the templates that this object and everything below it are made from, the root's own
// included.
void CollectParts(const Json& object, std::set<std::string>& parts) {
  parts.insert(object.value("template", ""));
  for (auto& child : object.value("children", Json::array())) CollectParts(child, parts);
}

// Those of the town and the games that no other is built from; the others are seen where they are used.
std::vector<std::string> WholeTemplates() {
  auto folder = GameFolder() / "assets/templates";
  std::set<std::string> all, parts;
  for (auto room : {"town", "match3", "minigames", "legacy"}) {
    for (auto& file : FilesBelow(folder / room, ".json")) {
      // The key is the path below the folder without its ending: town/hud/Hud.json becomes
      // town/hud/Hud.
      all.insert(file.lexically_relative(folder).replace_extension());
      CollectParts(ParseJson(ReadFile(file)), parts);
    }
  }
  std::vector<std::string> whole;
  // Both sides have to be sorted, which a std::set is.
  std::ranges::set_difference(all, parts, std::back_inserter(whole));
  return whole;
}

// Children add their names to the path: the root of town/hud/Hud is "town/hud/Hud:", and a child
// Close of it "town/hud/Hud:/Close". The patterns above count on that form.
void CollectButtons(SceneObject& object, const std::string& path, std::map<std::string, Ref<SceneObject>>& buttons) {
  if (object.GetComponent<IPointerClickHandler>()) buttons[path] = &object;
  for (int index = 0; index < object.GetTransform().ChildCount(); ++index) {
    auto& child = object.GetTransform().Child(index).Owner();
    CollectButtons(child, path + "/" + child.Name(), buttons);
  }
}

}  // namespace

TEST(Buttons, HaveAClickSoundThatIsHeardOrAreKnownToNeedNone) {
  TestGame game;
  Ear ear(game);
  for (auto& bank : FilesBelow(MadeFolder(), ".bank")) {
    The<Sounds>().LoadBank(*New<TextAsset>(bank.stem(), ReadFile(bank)));
  }
  std::map<std::string, Ref<SceneObject>> buttons;
  for (auto& key : WholeTemplates()) CollectButtons(*The<Assets>().Load<SceneObject>(key), key + ":", buttons);

  std::set<std::string> unused(std::begin(HeardOtherwise), std::end(HeardOtherwise));
  for (auto& [path, button] : buttons) {
    if (auto sound = button->GetComponent<ClickSound>()) {
      // A second for the last sound to die away, then a tenth that must be silent, so that what is
      // heard next comes from this click.
      ear.Listen(1);
      ASSERT_EQ(ear.Listen(0.1f).Peak(), 0);
      PointerEvent click;
      sound->OnPointerClick(click);
      EXPECT_GT(ear.Listen(0.2f).Peak(), 0) << path << " asks for a sound that no bank has";
      continue;
    }
    // The whole path has to match, so "town/missions/(Row|Day):" excuses the roots alone. The
    // first pattern that fits gets the credit: one whose buttons are all covered further up stays
    // in unused and fails below.
    auto reason =
        std::ranges::find_if(HeardOtherwise, [&](auto pattern) { return re2::RE2::FullMatch(path, pattern); });
    if (reason == std::end(HeardOtherwise)) {
      ADD_FAILURE() << path << " has no ClickSound";
    } else {
      unused.erase(*reason);
    }
  }
  EXPECT_THAT(unused, testing::IsEmpty()) << "There are no such buttons any more";
}

}  // namespace ui
