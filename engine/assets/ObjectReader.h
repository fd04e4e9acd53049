#pragma once

#include "engine/assets/DataFile.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// Builds the scene objects that a file describes, for scenes and templates:
//
//     {
//       "name": "Greeting", "active": false, "tag": "Hint", "layer": "UI",
//       "RectTransform": {"Size": [300, 80]},
//       "HintView": {"Label": "Text"},
//       "children": [
//         {"name": "Text", "Text": {"Text": "{@ui_hello}", "Color": "$Ink"}},
//         {"name": "Close", "template": "ui/CloseButton", "Button": {"enabled": false}}
//       ]
//     }
//
// Keys in lower case are the object's own, the others are its components with their fields ("town.map.FountainView"). A
// child is placed in the same way as its parent, by a `RectTransform` or a plain one, unless it says otherwise or has a
// component that needs a rectangle. What is told beside a template changes the copy of it: fields of its components,
// and children that have the name of one that it has.
//
// A reference to an object, or to a component of one, is its name: searched from the own object downwards, then from
// the one above it, and so on. "List/Title" is a title somewhere below a list, "." the own object, and
// {"template": "ui/Cell"} a template. That is the template itself, which all share, so nothing may stand beside it.
class ObjectReader final : public DataFileReader {
 public:
  using DataFileReader::DataFileReader;

  // The objects sleep and belong to nothing. What can't be read is told in the log and left out.
  std::vector<Ref<SceneObject>> Read(const Json& objects);
  // Nothing when it can't be made.
  Ref<SceneObject> ReadOne(const Json& object);

  void ReadReference(void* reference, const ReferenceType& type, const Json& data) override;
  void OnUnknownField(std::string_view name) override;

 private:
  void MakeObjects(const Json& objects, SceneObject* parent);
  void MakeObject(const Json& data, SceneObject* parent);
  void Apply(const Json& data, SceneObject& object);
  void ApplyOwn(std::string_view key, const Json& value, SceneObject& object);
  void AddPart(const std::string& name, const Json& fields, SceneObject& object);
  // Reads the fields of all components, now that everything is there that they may refer to.
  void ReadParts();

  Object* FindTarget(std::string_view path, const Target& target) const;
  std::string Subject() const override;

  std::vector<Ref<SceneObject>> _roots;
  std::vector<std::pair<Ref<Component>, const Json*>> _parts;
  // What is being read, for messages and references.
  SceneObject* _object = nullptr;
  Component* _part = nullptr;
};

}  // namespace engine
