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

void WidgetPage::Fields(engine::Fields& f) {
  f("Title", Title);
  f("Back", Back);
  f("Language", Language);
  f("LanguageName", LanguageName);
  f("Locale", Locale);
}

void WidgetPage::OnAwake() {
  Localization::Init();
  Localization::SetTable("widgets_", "WidgetsLocalizationStringTable");
  if (!Locale.empty()) Localization::UpdateLocale(Locale);
  Title->SetText(TitleOf(Owner().GetScene()->Name()));
  ShowLanguage();
  AddTo(this, Back->Clicked().Subscribe([] { The<SceneLoader>().Load("widgets"); }));
  AddTo(this, Language->Clicked().Subscribe([this] { SwitchLanguage(); }));
}

void WidgetPage::SwitchLanguage() {
  bool isRussian = The<StringTables>().Locale() == "ru";
  Localization::UpdateLocale(isRussian ? "kk-KZ" : "ru-RU");
  ShowLanguage();
}

void WidgetPage::ShowLanguage() { LanguageName->SetText(The<StringTables>().Locale() == "ru" ? "Рус" : "Қаз"); }

std::string TitleOf(std::string_view page) {
  std::string title;
  for (char letter : page) {
    if (title.empty()) {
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
