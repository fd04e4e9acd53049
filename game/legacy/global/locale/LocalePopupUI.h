#pragma once

#include "game/legacy/global/locale/LocaleSelectField.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace legacy {

// Where the player chooses a language. The town is loaded anew in it.
class LocalePopupUI final : public ui::zorvik::ZorvikLoadableUI {
 public:
  static constexpr std::string_view Template = "legacy/global/LocalePopup";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void Load(Callback onComplete) override;

 private:
  void UpdateLocaleSelectFields();

  std::vector<Ref<LocaleSelectField>> _localeSelectFields;
};

}  // namespace legacy
