#pragma once

#include "engine/canvas/Layout.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace core {

// Tells those who are no components themselves when an object has got another size, as when the phone is turned:
//
//     AddTo(this, SizeReporter::Of(*_view->List).Subscribe([this] { FitMargins(); }));
//
// The object's other components have heard of it by then.
class SizeReporter final : public UiComponent, public ISizeListener {
 public:
  static Observable<> Of(const Component& part) { return part.Owner().GetOrAddComponent<SizeReporter>()->_resized; }

  void OnSizeChanged() override { _resized.OnNext(); }

 private:
  Subject<> _resized{this};
};

}  // namespace core
