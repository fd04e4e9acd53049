#pragma once

#include "engine/base/Disposable.h"
#include "engine/base/Failure.h"
#include "engine/scene/Instantiate.h"
#include "game/core/entity/IContent.h"

// Entities get their views as `IContent`, so that they need not care whether a view is in the scene already or comes
// into being with them:
//
//     _view = AddTo(this, AsTemplateContent(_ctx.ViewTemplate, _ctx.WidgetMountPoint.Get()))->Get();
namespace content {

// The scene object that is given, or the one that a component belongs to.
template <class T>
SceneObject& GetSceneObject(const Ref<T>& object) {
  return object->GetTransform().Owner();
}

// Makes one copy of a template when it is first asked for it, and destroys it in the end.
template <class T>
class TemplateContent final : public Object, public IContent<T>, public IDisposable {
 public:
  explicit TemplateContent(Ref<T> original, Transform* parent = nullptr)
      : _template(std::move(original)), _parent(parent) {
    if (!_template) throw ArgumentNull("template");
  }

  Ref<T> Get() override {
    if (!_instance) _instance = Instantiate(_template, _parent.Get());
    return _instance;
  }

  void Dispose() override {
    if (auto instance = std::exchange(_instance, nullptr)) GetSceneObject(instance).Destroy();
  }

 private:
  Ref<T> _template;
  Ref<Transform> _parent;
  Ref<T> _instance;
};

// Something that is in the scene already.
template <class T>
class InstanceContent final : public Object, public IContent<T> {
 public:
  explicit InstanceContent(Ref<T> instance) : _instance(std::move(instance)) {
    if (!_instance) throw NullReference("The instance is missing");
  }

  Ref<T> Get() override { return _instance; }

 private:
  Ref<T> _instance;
};

template <class T>
Ref<TemplateContent<T>> AsTemplateContent(const Ref<T>& original, Transform* parent = nullptr) {
  return New<TemplateContent<T>>(original, parent);
}

template <class T>
Ref<InstanceContent<T>> AsInstanceContent(const Ref<T>& instance) {
  return New<InstanceContent<T>>(instance);
}

}  // namespace content
