#pragma once

#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

namespace tools {

// One line of a list to choose from.
class OptionView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Text> Label;
  Ref<ui::quor::UiButton> Button;
  // Only with the one that is chosen now.
  Ref<Component> Mark;
};

// All that there is to choose from, over the whole canvas. A tap beside the list leaves everything as it is.
class OptionsView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  void Show(const std::vector<std::string>& options, int chosen);
  Observable<int> Chosen() const { return _chosen; }

  Ref<ui::quor::UiButton> Ground;
  Ref<RectTransform> Rows;
  Ref<OptionView> Option;

 private:
  Subject<int> _chosen{this};
};

// Shows the chosen one of several options, and all of them when it is tapped.
class Dropdown final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnDisable() override { Close(); }

  // Chooses the first one. Nobody is told.
  void SetOptions(std::vector<std::string> options);

  int Index() const { return _index; }
  // Nobody is told. An index beyond the options means the nearest one.
  void SetIndex(int index);
  // Empty when there is nothing to choose from.
  std::string Chosen() const;
  // The player has chosen something else.
  Observable<int> Changed() const { return _changed; }

  std::vector<std::string> Options;
  Ref<Text> Label;
  Ref<ui::quor::UiButton> Button;
  Ref<OptionsView> List;

 private:
  void Open();
  void Close();

  int _index = 0;
  Ref<OptionsView> _open;
  Subject<int> _changed{this};
};

}  // namespace tools
