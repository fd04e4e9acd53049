/*
 * Shows a decoration while its toggle asks for it. Every value of the toggle switches the listed
 * objects and drops the former content; showing then makes a new `DecorationContent`, which loads
 * all templates together and puts each at its mount's point. The shared counter is up by one for
 * each load under way.
 */
#include "game/legacy/scene/seasons/SeasonalDecoration.h"

#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/TemplateContent.h"

namespace legacy {

COMPONENT(SeasonalDecorationView)

namespace {

// Holds the clouds for as long as it lasts.
class LoadingShare {
 public:
  explicit LoadingShare(Ref<Property<int>> counter) : _counter(std::move(counter)) { Add(1); }
  // A copy would take off a share that it never added.
  LoadingShare(const LoadingShare&) = delete;
  LoadingShare& operator=(const LoadingShare&) = delete;
  ~LoadingShare() { Add(-1); }

 private:
  void Add(int count) { _counter->Set(_counter->Value() + count); }

  Ref<Property<int>> _counter;
};

class DecorationContent final : public BaseDisposable {
 public:
  explicit DecorationContent(const SeasonalDecoration::Ctx& ctx) : _ctx(ctx) { Load(); }

 private:
  Task<> Load() {
    // Lives in the coroutine's frame, so the share is given back on each way out, also when a load
    // throws.
    LoadingShare share(_ctx.LoadingCounter);
    std::vector<Task<Ref<SceneObject>>> loads;
    for (auto& mount : _ctx.View->Mounts) loads.push_back(LoadTemplate(_ctx.AssetLoader, mount.TemplateKey));
    auto templates = co_await WhenAll(std::move(loads));
    // The toggle may have changed during the wait, or the view may have gone. Going on would place
    // a second copy beside that of the newer content.
    if (IsDisposed() || !_ctx.View) co_return;
    for (size_t i = 0; i < templates.size(); ++i) {
      auto& point = _ctx.View->Mounts[i].Point;
      // The results keep the order of the mounts, so one index serves both. Adding the copy to
      // this content removes it along with it.
      if (templates[i] && point) AddTo(this, content::AsTemplateContent(templates[i], &point->GetTransform()))->Get();
    }
  }

  // Nothing for one that can't be had; the others come all the same.
  static Task<Ref<SceneObject>> LoadTemplate(Ref<content::KeyedAssetLoader> loader, std::string key) {
    try {
      co_return co_await loader->LoadAssetAsync<SceneObject>(key);
    } catch (const OperationCancelled&) {
      // Being cancelled is no missing template, so it ends the whole load without a log entry.
      throw;
    } catch (const Failure&) {
      Log::Exception();
      co_return nullptr;
    }
  }

  const SeasonalDecoration::Ctx _ctx;
};

}  // namespace

void SeasonalDecorationView::Mount::Fields(engine::Fields& f) {
  f("TemplateKey", TemplateKey);
  f("Point", Point);
}

void SeasonalDecorationView::Fields(engine::Fields& f) {
  f("Toggle", Toggle);
  f("IsShownWhileOff", IsShownWhileOff);
  f("ActivateObjects", ActivateObjects);
  f("Mounts", Mounts);
}

SeasonalDecoration::SeasonalDecoration(Ctx ctx) : _ctx(std::move(ctx)) {
  // On with `IsShownWhileOff` false shows it, and so does off with true; the other two pairs hide
  // it.
  AddTo(this, _ctx.Toggle->Subscribe([this](bool isOn) { SetShown(isOn != _ctx.View->IsShownWhileOff); }));
}

void SeasonalDecoration::SetShown(bool isShown) {
  for (auto& object : _ctx.View->ActivateObjects) object->SetActive(isShown);
  // The old content goes before the new one is made, as that starts loading in its constructor.
  _content->Set(nullptr);
  if (isShown) _content->Set(New<DecorationContent>(_ctx));
}

}  // namespace legacy
