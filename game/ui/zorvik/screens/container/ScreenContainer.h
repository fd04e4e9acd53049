#pragma once

#include "game/core/entity/IContent.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/zorvik/screens/container/ContainerControls.h"

namespace ui::zorvik {

// A sheet that others fill and lead through its controls, such as that of a district. It starts hidden.
class ScreenContainer final : public BaseDisposable, public IWidgetContainer {
 public:
  explicit ScreenContainer(const Ref<IContent<quor::UiPopupView>>& content);

  const Ref<ContainerControls>& Controls() const override { return _controls; }
  const Ref<Transform>& ContainerTransform() const override { return _containerTransform; }
  const Ref<Transform>& WidgetRoot() const override { return _widgetRoot; }

 private:
  using Callback = ContainerControls::Callback;

  void Show(const Callback& onComplete);
  void Hide(const Callback& onComplete);
  void Arrive(ContainerState state, const Callback& onComplete);

  Ref<quor::PopupEntity> _popup;
  Ref<ContainerControls> _controls;
  Ref<Transform> _containerTransform, _widgetRoot;
};

}  // namespace ui::zorvik
