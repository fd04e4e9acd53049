#pragma once

#include "game/api/partners/ServicesData.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class AssetPreviewLoader;
class ServiceLookView;

// Something to do at a service. If it counts there, it has a dot in the service's colour for each time that it does.
class ActionWeight final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetData(const api::ServicePartnerData::Action& action, std::string_view service);

 private:
  Ref<Text> _actionText;
  // These may be missing.
  Ref<RectTransform> _actionWeight;
  Ref<ServiceLookView> _look;
  // Of one dot.
  float _weightSize = 14;
};

// A menu that a single service has to itself. Whoever leads there says which one right before; its record is fetched
// each time.
class ServiceRecordUI : public ui::zorvik::ZorvikLoadableUI {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Choose(int64_t partnerId) { _partner = {partnerId}; }
  // For those who know no id.
  void Choose(std::string category) { _partner = {-1, std::move(category)}; }
  int64_t PartnerId() const { return _partner.Id; }

  void Load(Callback onComplete) override;

 protected:
  // Whoever overrides it calls it first.
  virtual void SetData(const api::ServicePartnerData& data);
  virtual void OnButtonClicked(const api::ServicePartnerData& data) = 0;

  // The partner's own page, over the game. What the player does there may change what is told here.
  void OpenPage(const std::string& url);
  void SetButtonText(const std::string& text);
  // One below the other.
  void ShowActions(const std::vector<api::ServicePartnerData::Action>& actions);

 private:
  struct Partner {
    int64_t Id = -1;
    std::string Category;
  };

  // Answers whether the player waits for it no longer.
  Task<bool> Fetch(int fetch, Callback onComplete);
  // As soon as it is there: a link may lead to a service that doesn't exist.
  Task<> CloseAgain(int fetch);

  Ref<ServiceLookView> _look;
  // Its building.
  Ref<AssetPreviewLoader> _preview;
  Ref<ui::zorvik::UIButton> _button;
  Ref<Text> _buttonText;
  Ref<RectTransform> _actions;
  Ref<ActionWeight> _action;

  Partner _partner;
  std::optional<api::ServicePartnerData> _data;
  // Of several requests, the last one counts.
  int _latestFetch = 0;
};

}  // namespace legacy
