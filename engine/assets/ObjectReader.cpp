/*
 * Builds trees of scene objects from JSON. A first walk, from MakeObjects through Apply, creates
 * objects, copies templates and sets names, tags and layers, while AddPart adds components and
 * only notes their fields in _parts. ReadParts then fills them in, so a reference can name an
 * object that stands later in the file. _object and _part tell what is being read; messages and
 * the search for references depend on them, so they have to be set before a field is read.
 */
#include "engine/assets/ObjectReader.h"

#include "engine/assets/Assets.h"
#include "engine/base/Utf8.h"
#include "engine/data/PlainField.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Register.h"

namespace engine {

namespace {

// Looks at `top` and everything below it, without the branch that was `searched` already.
Object* Search(Transform& top, std::string_view path, const Target& target, const Transform* searched = nullptr) {
  auto slash = path.find('/');
  bool isLast = slash == path.npos;
  // Without a slash the whole path is one name. With "Oak/Leaf", an object named Oak matches the
  // first part, and "Leaf" is then sought at any depth below it, not just among its children.
  bool isNamed = top.Owner().Name() == path.substr(0, slash);
  if (isNamed && isLast) {
    if (auto* found = top.Owner().FindPart(target)) return found;
  }
  for (int i = 0; i < top.ChildCount(); ++i) {
    auto& child = top.Child(i);
    if (isNamed && !isLast) {
      if (auto* found = Search(child, path.substr(slash + 1), target)) return found;
    }
    // This branch was searched for the whole path already, but not for the rest of one that begins
    // at `top`, so the skip comes only after that attempt.
    if (&child == searched) continue;
    if (auto* found = Search(child, path, target)) return found;
  }
  return nullptr;
}

// The child that a template gave to its copy and that the data wants to change; nothing when it wants a new one.
SceneObject* FindChild(const SceneObject* parent, int inheritedCount, const Json& data) {
  // Data without a name matches nothing and so makes a new child; of several inherited children
  // with the same name, the first is taken.
  auto name = data.find("name");
  for (int i = 0; i < inheritedCount; ++i) {
    auto& child = parent->GetTransform().Child(i).Owner();
    if (name != data.end() && *name == child.Name()) return &child;
  }
  return nullptr;
}

// An object has the same kind of transform as the one above it, unless it says otherwise or needs a rectangle.
const ComponentType& TransformFor(const Json& data, const SceneObject* parent) {
  bool needsRectangle = false;
  for (auto& [name, value] : data.items()) {
    auto* type = ComponentType::Find(name);
    if (!type) continue;
    if (type->IsTransform) return *type;
    needsRectangle |= type->NeedsRectangle;
  }
  if (needsRectangle) return *ComponentType::Find("RectTransform");
  return parent ? parent->GetTransform().Type() : ComponentTypeOf<Transform>;
}

Ref<SceneObject> TemplateFor(const Json& key) {
  if (!key.is_string()) ThrowExpected("the key of a template", key);
  auto found = The<Assets>().Find<SceneObject>(key.get_ref<const std::string&>());
  if (!found) throw BadData(fmt::format("there is no template {}", ToText(key)));
  return found;
}

Ref<SceneObject> LoadTemplate(std::string_view key) {
  auto file = DataFile::Find(fmt::format("templates/{}", key));
  // A reader of its own keeps the roots and parts of this template apart from those of a file that
  // is being read meanwhile. The result is null when there is no file, and also when its object
  // couldn't be made.
  return file ? ObjectReader(file->Path).ReadOne(file->Data) : nullptr;
}

}  // namespace

ASSET(SceneObject, LoadTemplate)

std::vector<Ref<SceneObject>> ObjectReader::Read(const Json& objects) {
  MakeObjects(objects, nullptr);
  ReadParts();
  return _roots;
}

Ref<SceneObject> ObjectReader::ReadOne(const Json& object) {
  MakeObject(object, nullptr);
  ReadParts();
  return _roots.empty() ? nullptr : _roots[0];
}

void ObjectReader::MakeObjects(const Json& objects, SceneObject* parent) {
  if (!objects.is_array())
    return Report(fmt::format("a list of objects was expected, not {}", Excerpt(ToText(objects))));
  // Counted before the loop, so children made by this list aren't taken for inherited ones, and
  // two entries with the same new name make two objects.
  int inheritedCount = parent ? parent->GetTransform().ChildCount() : 0;
  for (auto& data : objects) {
    _object = parent;
    if (auto* inherited = FindChild(parent, inheritedCount, data)) {
      Apply(data, *inherited);
    } else {
      MakeObject(data, parent);
    }
  }
}

void ObjectReader::MakeObject(const Json& data, SceneObject* parent) {
  try {
    if (!data.is_object()) ThrowExpected("an object", data);
    auto object = data.contains("template") ? CopyObject(*TemplateFor(data["template"]))
                                            : New<SceneObject>("Object", TransformFor(data, parent));
    // Joined to its tree before Apply, so that messages about what is inside it can tell the full
    // path.
    if (parent) {
      object->GetTransform().SetParent(&parent->GetTransform(), Transform::Keep::LocalPlace);
    } else {
      _roots.push_back(object);
    }
    Apply(data, *object);
  } catch (const std::exception& failure) {
    Report(failure.what());
  }
}

void ObjectReader::Apply(const Json& data, SceneObject& object) {
  _object = &object;
  // Messages about all the rest tell the name.
  if (auto name = data.find("name"); name != data.end()) ApplyOwn("name", *name, object);
  for (auto& [key, value] : data.items()) {
    // MakeObjects may have left this at one of the children.
    _object = &object;
    if (key == "name" || key == "template") continue;
    if (key == "children") {
      MakeObjects(value, &object);
    } else if (std::isupper(uint8_t(key[key.rfind('.') + 1]))) {
      // The letter after the last dot decides, so "a.Light" counts as a component. Without a dot
      // rfind gives npos, and npos + 1 is 0, the first letter.
      AddPart(key, value, object);
    } else {
      ApplyOwn(key, value, object);
    }
  }
}

void ObjectReader::ApplyOwn(std::string_view key, const Json& value, SceneObject& object) {
  // Starts from the present value, so a bad one leaves the name, state or tag that came from a
  // template as it was; the layer starts from "Default" instead.
  auto read = [&]<class T>(T byDefault) {
    ReadPart(key, &byDefault, FieldTypeOf<T>(), value);
    return byDefault;
  };
  if (key == "name") return object.SetName(read(object.Name()));
  if (key == "active") return object.SetActive(read(object.IsActive()));
  if (key == "tag") return object.SetTag(read(object.Tag()));
  if (key == "layer") return object.SetLayer(The<Layers>().Find(read(std::string("Default"))));
  OnUnknownField(key);
}

void ObjectReader::AddPart(const std::string& name, const Json& fields, SceneObject& object) {
  auto* type = ComponentType::Find(name);
  if (!type) return Report(fmt::format("there is no component '{}'", name));

  auto& parts = object.Components();
  auto own = std::ranges::find_if(parts, [type](auto& part) { return &part->Type() == type; });
  if (own == parts.end() && type->IsTransform) {
    return Report(fmt::format("it can't have a {}, for its template has another kind of transform", name));
  }
  // A component that came with the template is reused, not added twice. The entry points into the
  // JSON, which has to live until ReadParts is through.
  _parts.push_back({own == parts.end() ? object.AddComponent(*type) : *own, &fields});
}

void ObjectReader::ReadParts() {
  for (auto& [part, fields] : _parts) {
    _object = &part->Owner();
    _part = part.Get();
    if (fields->contains("enabled")) {
      bool isEnabled = part->IsEnabled();
      ReadPart("enabled", &isEnabled, FieldTypeOf<bool>(), (*fields)["enabled"]);
      part->SetEnabled(isEnabled);
    }
    DataFileReader::Read(part.Get(), TellFields<Component>, *fields);
  }
  // A second pass, so that OnFieldsSet comes after the fields of all these parts have been read,
  // whatever their order in the file.
  for (auto& [part, fields] : _parts) {
    _object = &part->Owner();
    _part = part.Get();
    try {
      part->OnFieldsSet();
    } catch (const std::exception& failure) {
      Report(failure.what());
    }
  }
}

void ObjectReader::OnUnknownField(std::string_view name) {
  // "enabled" on a component itself was read in ReadParts; deeper in its fields, or on an object,
  // it is unknown like any other name.
  bool isOfPart = _part && Place().empty();
  if (!isOfPart || name != "enabled") DataFileReader::OnUnknownField(name);
}

void ObjectReader::ReadReference(void* reference, const ReferenceType& type, const Json& data) {
  auto& target = type.GetTarget();
  if (!target.IsOfScene) return DataFileReader::ReadReference(reference, type, data);

  Object* found = nullptr;
  if (data.is_string()) {
    found = FindTarget(data.get_ref<const std::string&>(), target);
  } else if (data.is_object() && data.contains("template")) {
    for (auto& [key, value] : data.items()) {
      if (key != "template") Report(fmt::format("a template that is referred to can't be changed by '{}'", key));
    }
    // Refers to the template itself, not to a copy; extra keys are reported but don't prevent
    // this.
    found = TemplateFor(data["template"])->FindPart(target);
  }
  if (!found) throw BadData(fmt::format("there is no {} {}", ShortTypeName(*target.Info), ToText(data)));
  type.Set(reference, found);
}

Object* ObjectReader::FindTarget(std::string_view path, const Target& target) const {
  if (path == ".") return _object->FindPart(target);
  const Transform* searched = nullptr;
  // Climbs from the object itself, so the nearest branch wins: its own, then its parent's, up to
  // the root. After the loop `searched` is that root, which the search of the other roots leaves
  // out.
  for (auto* top = &_object->GetTransform(); top; top = top->Parent()) {
    if (auto* found = Search(*top, path, target, searched)) return found;
    searched = top;
  }
  for (auto& root : _roots) {
    if (&root->GetTransform() == searched) continue;
    if (auto* found = Search(root->GetTransform(), path, target)) return found;
  }
  return nullptr;
}

std::string ObjectReader::Subject() const {
  std::string subject = _object ? _object->Name() : "";
  for (auto* above = _object ? _object->GetTransform().Parent() : nullptr; above; above = above->Parent()) {
    // Built from the bottom up: "Leaf", then "Oak/Leaf", then "Park/Oak/Leaf".
    subject = fmt::format("{}/{}", above->Owner().Name(), subject);
  }
  return _part ? fmt::format("{}: {}", subject, ShortTypeName(*_part->Type().Info)) : subject;
}

}  // namespace engine
