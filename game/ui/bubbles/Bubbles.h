#pragma once

#include "engine/base/WeakRef.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/bubbles/BubbleParams.h"
#include "game/ui/bubbles/BubbleView.h"

namespace ui::bubbles {

// Shows views from a pool over things in the scene, each known by an id. What they mean, and when they come and go, is
// up to the caller. `View` is a `BubbleView` or a `UiBubbleView`.
template <class View>
class BaseBubbles final : public BaseDisposable {
 public:
  using Pool = content::TemplatePool<View>;

  explicit BaseBubbles(Ref<Pool> viewPool) : _viewPool(std::move(viewPool)) {
    if (!_viewPool) throw ArgumentError("View pool is null");
  }

  bool IsActive(const std::string& id) const { return _idToView.contains(id); }

  // Logs an error and answers nothing when the id is taken or the key unknown.
  Ref<View> Show(const ShowBubbleParams& request) {
    if (IsActive(request.Id)) {
      Log::Error("Bubble with id {} already exists", request.Id);
      return nullptr;
    }
    if (std::ranges::count(_viewPool->AvailableKeys(), request.ViewKey) == 0) {
      Log::Error("Pool has no key {}", request.ViewKey);
      return nullptr;
    }
    auto view = _viewPool->Get(request.ViewKey);
    if (request.PlayAnimation && view->Animation) view->Animation->PlayShow({});
    _idToView[request.Id] = view;
    view->SceneConstraint->SetTarget(request.TargetTransform);
    return view;
  }

  // The id is free and `completed` is called at once, while the view may still be on its way out. For an id that isn't
  // active there is only a warning.
  void Hide(HideBubbleParams request, const std::function<void(const std::string& id)>& completed = {}) {
    if (!IsActive(request.Id)) return Log::Warning("Bubble with id {} not active", request.Id);
    auto view = _idToView.at(request.Id);
    _idToView.erase(request.Id);
    if (request.PlayAnimation && view && view->Animation) {
      view->Animation->PlayHide([pool = WeakRef<Pool>(_viewPool), leaving = WeakRef<View>(view)] {
        if (auto lasting = pool.Lock()) PutBack(*lasting, leaving.Lock());
      });
    } else {
      PutBack(*_viewPool, view);
    }
    TryInvoke(completed, request.Id);
  }

  void HideAll() {
    while (!_idToView.empty()) Hide({_idToView.back().first});
  }

 private:
  // It may lie there much longer than its target lives.
  static void PutBack(Pool& pool, const Ref<View>& view) {
    if (view) view->SceneConstraint->SetTarget(nullptr);
    pool.Release(view);
  }

  void OnDispose() override { HideAll(); }

  Ref<Pool> _viewPool;
  tsl::ordered_map<std::string, Ref<View>> _idToView;
};

using Bubbles = BaseBubbles<BubbleView>;

}  // namespace ui::bubbles
