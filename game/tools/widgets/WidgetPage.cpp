/*
 * Sets up the texts of the gallery and fills the frame of a page: title, way back and language
 * button. The texts have to be ready before the language is changed or read. Each click on the
 * button moves on to the next language and then renews its label.
 */
#include "game/tools/widgets/WidgetPage.h"

#include "engine/assets/SceneLoader.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/StringTables.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localization.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(WidgetPage)

namespace {

// What the button for languages says in each, and which it leads to.
struct LanguageSign {
  std::string_view Name, Next;
};

// The keys are short locales, while Next is the full one to change to, so clicks lead from en to
// ru, kk and back to en. Any other locale makes at() throw.
const LanguageSign& SignOfLanguage() {
  static const std::map<std::string, LanguageSign> signs{
      {"en", {"Eng", "ru-RU"}}, {"ru", {"Рус", "kk-KZ"}}, {"kk", {"Қаз", "en-US"}}};
  return signs.at(The<StringTables>().Locale());
}

}  // namespace

void WidgetPage::Fields(engine::Fields& f) {
  f("Title", Title);
  f("Back", Back);
  f("Language", Language);
  f("LanguageName", LanguageName);
  f("Name", Name);
  f("Locale", Locale);
}

void InitGalleryTexts() {
  Localization::Init();
  Localization::SetTable("widgets_", "WidgetsLocalizationStringTable");
}

void WidgetPage::OnAwake() {
  InitGalleryTexts();
  if (!Locale.empty()) Localization::UpdateLocale(Locale);
  Title->SetText(TitleOf(Name.empty() ? Owner().GetScene()->Name() : Name));
  ShowLanguage();
  AddTo(this, Back->Clicked().Subscribe([] { The<SceneLoader>().Load("widgets"); }));
  AddTo(this, Language->Clicked().Subscribe([this] { SwitchLanguage(); }));
}

void WidgetPage::SwitchLanguage() {
  Localization::UpdateLocale(SignOfLanguage().Next);
  ShowLanguage();
}

void WidgetPage::ShowLanguage() { LanguageName->SetText(std::string(SignOfLanguage().Name)); }

// Each capital after the first letter becomes a space and a small letter, so "ToyHeap" gives "Toy
// heap". An empty name stays empty.
std::string TitleOf(std::string_view page) {
  std::string title;
  for (char letter : page) {
    if (title.empty()) {
      // Without the cast, a negative char would be undefined behaviour for toupper, as it would
      // for isupper and tolower.
      title = char(std::toupper(uint8_t(letter)));
    } else if (std::isupper(uint8_t(letter))) {
      title += {' ', char(std::tolower(uint8_t(letter)))};
    } else {
      title += letter;
    }
  }
  return title;
}

}  // namespace tools::widgets
