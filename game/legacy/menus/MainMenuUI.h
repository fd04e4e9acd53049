#pragma once

#include "game/legacy/menus/MSElement.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace api {
struct MainScreenData;
}
namespace ui::zorvik {
class NotificationBlock;
}

namespace legacy {

class FeatureButtonView;

// The older town's main menu: buttons and counters over the map. A new button is an element in its template, with the
// type by which everybody knows it:
//
//     auto menu = TheScreen<MainMenuUI>();
//     menu->GetElement<ResourcesField>(MSElementType::Resources)->SetFitMode(FitMode::RoundEdge);
//     menu->PlayShowAnimation(MSElementType::Resources | MSElementType::Glintra);
//
// An element that leads to a state in which nothing happens isn't shown.
class MainMenuUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/menus/MainMenu";

  // Which elements are meant: those of some types, and maybe only those with certain ids. What has no id is always
  // meant.
  struct Choice {
    Choice(MSElementType types, std::vector<std::string> ids = {}) : Types(types), Ids(std::move(ids)) {}

    bool Includes(const MSElement& element) const;

    MSElementType Types;
    std::vector<std::string> Ids;
  };

  // Those that leave when the player goes on to another menu, until the main screen is next shown.
  MSElementType ElementsToHide{};
  // For who goes on to the games, which cost energy and pay coins.
  void KeepCounters();

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  // Nothing when there is none of this type, or of this kind.
  Ref<MSElement> GetElement(MSElementType type) const;
  template <class T>
  Ref<T> GetElement(MSElementType type) const {
    return GetElement(type).template As<T>();
  }

  // At once.
  void EnableElements(const Choice& elements);
  void DisableElements(const Choice& elements);
  void LoadElements(const Choice& elements);
  void SetInteractableElements(const Choice& elements, bool interactable);
  void SetInteractable(bool interactable) override;

  // Let them slide in and out, and call back when that is over. From a hide to the next show, nothing can be touched.
  void PlayShowAnimation(const Choice& elements, Callback onComplete = {});
  void PlayHideAnimation(const Choice& elements, Callback onComplete = {});
  float AnimationTime() const { return _animationTime; }

  // What a click on an element does. Each has something by default, which its feature can set.
  void SetDefaultClick(MSElementType type, Callback action) { _defaultActions[type] = std::move(action); }
  // Takes the place of that for a while, as when a player is guided. Without an action, a click does nothing.
  void SetActionOverride(MSElementType type, Callback action) { _actionsOverrides[type] = std::move(action); }
  // Ends that.
  void SetDefaultAction(MSElementType types);

  // The numbers on its elements.
  void UpdateNotificationBadges();
  void EnableNotificationBadges() { SetBadgesShown(true); }
  void DisableNotificationBadges() { SetBadgesShown(false); }

  // Puts the button of a season before the others. It is hidden until its `Init` says that it is available.
  Ref<FeatureButtonView> AddSeasonalButton(const Ref<FeatureButtonView>& original, std::string id);
  void RemoveSeasonalButton(std::string_view id);

 private:
  void InitDefaultActions();
  void Lead(MSElementType type, const char* stateId);
  void AddElement(const Ref<MSElement>& element);
  std::vector<Ref<MSElement>> Select(const Choice& elements) const;
  bool LeadsNowhere(const MSElement& element);
  void OnElementClicked(const MSElement& element);
  void ApplyData(const api::MainScreenData& data);
  void SetBadgesShown(bool areShown);
  // Calls back when all have come to their places.
  void Move(const std::vector<Ref<MSElement>>& elements, MSElement::Pose pose, Callback arrived);

  std::vector<Ref<MSElement>> _elements;
  Ref<RectTransform> _seasonalContainer;
  float _animationTime = 0.5f;
  // May be missing.
  Ref<ui::zorvik::NotificationBlock> _notificationBlock;

  // What was last said to be there.
  MSElementType _shown{};
  bool _isLeaving = false;
  std::map<MSElementType, Callback> _defaultActions, _actionsOverrides;
  std::map<MSElementType, std::string> _statesBehind;
  // Those in which something happens.
  std::set<std::string> _liveStates;
};

}  // namespace legacy
